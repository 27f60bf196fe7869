import type { GrowthName } from './growth';

/** Growth line to which each day of the opening week is dedicated. */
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
 * Total rewards of events, signs and draws, as shares of what a day of play yields: for the day's own line in the
 * opening week, and later for each open line. Larger shares would upset the balance.
 */
export const giftShare = { openingWeek: 0.5, later: 0.1 } as const;

/** Stage that unlocks the hub of events. Bosses from there on drop the tokens of its exchange. */
export const hubStage = 10;
export const exchangeToken = '10021';
