import type { ArenaCfg } from './ArenaCfg';

/**
 * Returns the price of the next arena challenge. It depends on how many challenges the player has already bought today.
 */
export const priceOfChallenge = ({ buymoney }: ArenaCfg, bought: number): number =>
  (buymoney.findLast(([first]) => first <= bought + 1) ?? buymoney.at(-1))?.[1] ?? 0;
