import type { GrowthName } from './growth';

/** What each day of the opening week is about. */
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
 * All that events, signs and draws give for nothing, as shares of what a day of play brings: to the day's own line in the opening week, and
 * later to each line that is open. More would break the law of growth.
 */
export const giftShare = { openingWeek: 0.5, later: 0.1 } as const;

/** The stage that opens the hub of events. Who beats a later boss gets what its exchange takes. */
export const hubStage = 10;
export const exchangeToken = '10021';
