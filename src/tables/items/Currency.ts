/** What counts as money, by item id. */
export const Currency = {
  COIN: '10201',
  DIAMOND: '10101',
  EXPERIENCE: '10301',
  /** Points of the hero's camp. */
  CONTRIBUTION: '10401',
  ARENA_POINTS: '10701',
  /** Points for the goals of the day, and for achievements where rewards are shown. */
  ACTIVITY: '10601',
} as const;
