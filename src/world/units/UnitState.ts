export const UnitState = {
  BUILT: 0,
  /** On the map; only now the unit does what it is told. */
  LIVE: 1,
  OFF_SCENE: 3,
  DYING: 4,
  /** Its death has been shown, and it is not drawn any more. */
  DEAD: 5,
  POOLED: 7,
} as const;
