import type { Pair } from './columns';

/**
 * Returns the price of a day's first, second or later purchase. The table lists each price with the purchase from which
 * it applies.
 */
export const stepPrice = (prices: readonly Pair[], number: number): number =>
  (prices.findLast(([from]) => from <= number) ?? prices.at(-1))?.[1] ?? 0;
