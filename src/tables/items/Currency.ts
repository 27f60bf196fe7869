/** Item ids of currencies and points. */
export const Currency = {
  COIN: '10201',
  DIAMOND: '10101',
  EXPERIENCE: '10301',
  /** Contribution points of the hero's camp. */
  CONTRIBUTION: '10401',
  ARENA_POINTS: '10701',
  /** Points for daily goals. In lists of rewards, this item also stands for achievement points. */
  ACTIVITY: '10601',
} as const;
