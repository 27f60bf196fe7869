import type { Pair } from './columns';

/** What the so-and-so-many-th of a day costs, where a table tells only from which one on the price is another. */
export const stepPrice = (prices: readonly Pair[], number: number): number =>
  (prices.findLast(([from]) => from <= number) ?? prices.at(-1))?.[1] ?? 0;
