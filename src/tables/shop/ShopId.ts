import { Currency } from '../items/Currency';

/** Ids of the shops, as in the table of goods. */
export const ShopId = { MALL: 1, MYSTERY: 2, ARENA: 3, CAMP: 4, TREASURES: 5 } as const;

/** Points that are accepted in a shop, by shop id. The other shops only accept money. */
export const pointsOfShop: Partial<Record<number, string>> = {
  [ShopId.ARENA]: Currency.ARENA_POINTS,
  [ShopId.CAMP]: Currency.CONTRIBUTION,
};

/** Periods of purchase limits. All other values stand for no limit. */
export const LimitType = { NONE: 0, DAILY: 1, LIFETIME: 2 } as const;
