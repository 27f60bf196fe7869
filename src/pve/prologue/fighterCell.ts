/** How large one pose of a fighter is in the pictures of the duel, and where its feet are. */
export const FIGHTER = { width: 452, height: 400, foot: { x: 205, y: 350 } } as const;
