/** Chests that most rewards consist of. Each contains about three times as much as the previous one. */
export const Chest = { BRONZE: '10003', SILVER: '10008', GOLD: '10009' } as const;

/** Items that rewards often contain, besides chests */
export const Gift = {
  /** Stone that strengthens gear. */
  STONE: '10002',
  /** Item with a little experience. `SCROLL` gives ten times as much. */
  PILL: '10011',
  SCROLL: '10013',
  COINS: '10012',
  DIAMONDS: '10014',
  /** Item that pays for a treasure hunt. */
  COMPASS: '10007',
  /** Item that pays for a draw in the sky pavilion. */
  LOT: '10033',
} as const;
