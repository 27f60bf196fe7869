import type { ArenaCfg } from './ArenaCfg';

/**
 * Returns the price of the next arena challenge of a day. Each row's price applies from a number of bought challenges
 * on.
 */
export const priceOfChallenge = ({ buymoney }: ArenaCfg, bought: number): number =>
  (buymoney.findLast(([first]) => first <= bought + 1) ?? buymoney.at(-1))?.[1] ?? 0;
