/** States of the rewards for online time and for levels, as numbered in messages. */
export const WelfareState = { OPEN: 0, CLAIMED: 1, READY: 2 } as const;
