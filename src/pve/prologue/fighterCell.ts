/** Size of a fighter's pose in the pictures of the duel, and the position of its feet. */
export const FIGHTER = { width: 452, height: 400, foot: { x: 205, y: 350 } } as const;
