import { roleRecord } from '#server/rules/records';

/** All that duels have ever brought somebody, which makes its tier, and the week for which the tier was last rewarded. */
export const duelScore = roleRecord('duels', () => ({ total: 0, week: 0 }));
