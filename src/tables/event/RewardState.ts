/** States of an event's rewards, as numbered in messages. Features with other numbers have constants of their own. */
export const RewardState = { OPEN: 0, READY: 1, CLAIMED: 2 } as const;
