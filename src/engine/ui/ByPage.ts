import type { Pages } from './Pages';

/** A value that depends on the open page of a component, for instance on the selected tab. */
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
