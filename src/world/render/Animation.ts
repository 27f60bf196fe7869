/** Numbers of the animations that the world itself plays. Attacks have additional ones. */
export const Animation = { STAND: 0, WALK: 1, FLY: 3, RIDE: 4, ASTRIDE: 5, ATTACK: 11 } as const;
