import type { GrowthName } from './growth';

/** Kind of upgrade to which each day of the opening week is dedicated, with its race and gifts */
export const openingWeek: readonly GrowthName[] = [
  'strengthen',
  'pet',
  'gem',
  'mount',
  'star',
  'body',
  'meridian',
];

/**
 * Total rewards of events, sign-ins and draws, as shares of the material that a hero gets in a day of play. In the
 * opening week, these are for the day's own kind of upgrade, and later for each unlocked one. Larger shares would upset
 * the balance.
 */
export const giftShare = { openingWeek: 0.5, later: 0.1 } as const;

/**
 * Stage that unlocks the screen with the events. Bosses from this stage on drop tokens, which players exchange for
 * items on that screen.
 */
export const hubStage = 10;
export const exchangeToken = '10021';
