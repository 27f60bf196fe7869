/** The numbers of the layers that code asks for by name, from the back to the front. */
export const LayerId = {
  /** The far part of the world: it moves against the near one. */
  FAR_WORLD: 1000,
  MINI_MAP: 1100,
  FAR_TILES: 1210,
  FAR_CLOUDS: 1300,

  /** The near part of the world. */
  NEAR_WORLD: 3000,
  /** All of the near world but what flies over it to the hero; this is what shakes. */
  GROUND: 3700,
  TILES: 3731,
  EFFECTS_UNDER_UNITS: 3740,
  /** What lies at the units' feet: halos and drops. */
  HALOS: 3750,
  /** Bodies, decorations and gathering points, sorted by depth. */
  UNITS: 3760,
  EFFECTS: 3770,
  /** Names and bars over the units' heads. */
  HEADS: 3780,
  PICKED_UP: 3800,

  SCREENS: 8000,
  MAIN_SCREEN: 8100,
  TIPS: 8200,
  MODAL_PANELS: 8700,
  OVER_PANELS: 8900,
  /** Guide arrows, error tips. */
  TOP: 9000,
} as const;
