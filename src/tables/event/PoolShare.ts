/** Items that stand for a share of the lottery's pool. They are there only for their pictures. */
export const PoolShare = { HALF: '10702', SMALL: '10703' } as const;

/** How much of the pool each of them brings. */
export const shareOfPool: Readonly<Partial<Record<string, number>>> = {
  [PoolShare.HALF]: 0.5,
  [PoolShare.SMALL]: 0.15,
};
