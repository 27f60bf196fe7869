/** What a member of a camp is, as rows of `Leader`. Three lead it, the first of them as its head. */
export const Office = { HEAD: 1, SECOND: 2, THIRD: 3, DEACON: 4, MEMBER: 5 } as const;
