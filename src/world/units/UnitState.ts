export const UnitState = {
  BUILT: 0,
  /** The unit is on the map. Units start actions only in this state. */
  LIVE: 1,
  OFF_SCENE: 3,
  DYING: 4,
  /** The unit is dead, and the animation of its death has ended. */
  DEAD: 5,
  POOLED: 7,
} as const;
