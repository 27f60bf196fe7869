import type { Pair } from './columns';

/**
 * Returns the price of the first, second or a later purchase on the same day. The table lists each price with the
 * number of the purchase from which it applies.
 */
export const stepPrice = (prices: readonly Pair[], number: number): number =>
  (prices.findLast(([from]) => from <= number) ?? prices.at(-1))?.[1] ?? 0;
