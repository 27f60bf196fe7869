import { Currency } from '../items/Currency';

/** The shops, by the ids that goods name. */
export const ShopId = { MALL: 1, MYSTERY: 2, ARENA: 3, CAMP: 4, TREASURES: 5 } as const;

/** Points that are accepted in a shop, by shop id. The other shops only accept money. */
export const pointsOfShop: Partial<Record<number, string>> = {
  [ShopId.ARENA]: Currency.ARENA_POINTS,
  [ShopId.CAMP]: Currency.CONTRIBUTION,
};

/** For how long the limit of some goods holds. Whatever is neither stands for good. */
export const LimitType = { NONE: 0, DAILY: 1, LIFETIME: 2 } as const;
