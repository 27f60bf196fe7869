/** States of a screen, stored in its row of the `Function` table. */
export const ModuleState = { HIDDEN: 0, OPENING: 1, SHOWN: 2, CLOSING: 3 } as const;
