import { ByPage } from './ByPage';

/** Pages of a component, such as tabs or the states of a button. */
export class Pages<P extends string = string> {
  declare private readonly page: P;

  constructor(readonly names: readonly string[]) {}

  /** Returns a condition that is true while one of the given pages is open. */
  is(...names: P[]): ByPage<boolean> {
    return new ByPage(this, false, Object.fromEntries(names.map((name) => [name, true])));
  }

  pick<const T, const U>(normal: T, others: { readonly [page in P]?: U }): ByPage<T | U> {
    return new ByPage<T | U>(this, normal, others as Record<string, U>);
  }
}
