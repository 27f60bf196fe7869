import { roleRecord } from '#server/rules/records';

/** Total score of a player's duels, which determines its tier, and the last week for which the tier was rewarded. */
export const duelScore = roleRecord('duels', () => ({ total: 0, week: 0 }));
