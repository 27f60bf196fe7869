/** Items that stand for a share of the lottery's pool. They are there only for their pictures. */
export const PoolShare = { HALF: '10702', SMALL: '10703' } as const;
