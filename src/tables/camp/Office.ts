/** Offices of camp members, as rows of `Leader`. The first three lead the camp. */
export const Office = { HEAD: 1, SECOND: 2, THIRD: 3, DEACON: 4, MEMBER: 5 } as const;
