/** Numbers of the animations of units. Further attacks have the numbers after `ATTACK`. */
export const Animation = {
  STAND: 0,
  WALK: 1,
  FLY: 3,
  /** Standing on a mount. Heroes use the pictures of `GLIDE`. */
  RIDE: 4,
  /** Sitting on an animal */
  ASTRIDE: 5,
  /** Sheet with pictures for `RIDE` */
  GLIDE: 6,
  ATTACK: 11,
} as const;
