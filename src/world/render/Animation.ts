/** Numbers of the animations of units. Further attacks have the numbers after `ATTACK`. */
export const Animation = { STAND: 0, WALK: 1, FLY: 3, RIDE: 4, ASTRIDE: 5, ATTACK: 11 } as const;
