/** Items that change the hero's name or gender. */
export const identityCards = { name: '10051', gender: '10052' } as const;
