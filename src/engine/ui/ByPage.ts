import type { Pages } from './Pages';

/** A value that differs on some pages of a component. */
export class ByPage<T> {
  constructor(
    readonly pages: Pages,
    readonly normal: T,
    readonly others: Readonly<Record<string, T>>,
  ) {}

  at(page: string | undefined): T {
    return page !== undefined && Object.hasOwn(this.others, page)
      ? this.others[page]!
      : this.normal;
  }
}
