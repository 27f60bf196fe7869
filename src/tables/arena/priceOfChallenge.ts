import type { ArenaCfg } from './ArenaCfg';

/** What the next challenge of a day costs. Each price holds from its number on. */
export const priceOfChallenge = ({ buymoney }: ArenaCfg, bought: number): number =>
  (buymoney.findLast(([first]) => first <= bought + 1) ?? buymoney.at(-1))?.[1] ?? 0;
