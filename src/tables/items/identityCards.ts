/** The items that give the hero another name, and turn it into one of the other gender. */
export const identityCards = { name: '10051', gender: '10052' } as const;
