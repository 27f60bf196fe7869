/** Numbers of the animations of units. Further attacks have the numbers after `ATTACK`. */
export const Animation = {
  STAND: 0,
  WALK: 1,
  FLY: 3,
  RIDE: 4,
  /** Pictures of a rider on an animal */
  ASTRIDE: 5,
  /** Pictures of a rider who stands on a mount */
  GLIDE: 6,
  ATTACK: 11,
} as const;
