/** Recipients of red envelopes, as in messages. */
export const EnvelopeType = { WORLD: 1, CAMP: 2 } as const;

/** State of a red envelope for one hero. */
export const EnvelopeState = { OPEN: 1, TAKEN: 2, EMPTY: 3 } as const;
