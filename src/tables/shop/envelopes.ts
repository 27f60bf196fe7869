/** Who may open a red envelope: the numbers of messages. */
export const EnvelopeType = { WORLD: 1, CAMP: 2 } as const;

/** What one still holds for a hero. */
export const EnvelopeState = { OPEN: 1, TAKEN: 2, EMPTY: 3 } as const;
