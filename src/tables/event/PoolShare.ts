/** Items that stand for a share of the lottery's pool. They are only shown, never given. */
export const PoolShare = { HALF: '10702', SMALL: '10703' } as const;

/** Share of the lottery's pool that each of these items stands for. */
export const shareOfPool: Readonly<Partial<Record<string, number>>> = {
  [PoolShare.HALF]: 0.5,
  [PoolShare.SMALL]: 0.15,
};
