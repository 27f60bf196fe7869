/** The shops, by the ids that goods name. */
export const ShopId = { MALL: 1, MYSTERY: 2, ARENA: 3, CAMP: 4, TREASURES: 5 } as const;

/** For how long the limit of some goods holds. Whatever is neither stands for good. */
export const LimitType = { NONE: 0, DAILY: 1, LIFETIME: 2 } as const;
