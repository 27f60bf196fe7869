/** Chests that most rewards consist of. Each contains about three times as much as the previous one. */
export const Chest = { BRONZE: '10003', SILVER: '10008', GOLD: '10009' } as const;

/** Other common reward items. */
export const Gift = {
  /** Strengthens gear. */
  STONE: '10002',
  /** Item with a little experience. `SCROLL` gives ten times as much. */
  PILL: '10011',
  SCROLL: '10013',
  COINS: '10012',
  DIAMONDS: '10014',
  /** Pays for a treasure hunt. */
  COMPASS: '10007',
  /** Pays for a draw in the sky pavilion. */
  LOT: '10033',
} as const;
