/** The chests of which most rewards consist, by item id: each holds some three times as much as the one before. */
export const Chest = { BRONZE: '10003', SILVER: '10008', GOLD: '10009' } as const;

/** What else players are given again and again, by item id. */
export const Gift = {
  /** Makes gear stronger. */
  STONE: '10002',
  /** A little experience, and ten times as much. */
  PILL: '10011',
  SCROLL: '10013',
  COINS: '10012',
  DIAMONDS: '10014',
  /** Pays for a treasure hunt. */
  COMPASS: '10007',
  /** Pays for a draw in the sky pavilion. */
  LOT: '10033',
} as const;
