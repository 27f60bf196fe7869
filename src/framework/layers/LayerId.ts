/** Ids of the layers, from back to front. */
export const LayerId = {
  /** Background of the world, which scrolls at another speed. */
  FAR_WORLD: 1000,
  MINI_MAP: 1100,
  FAR_TILES: 1210,
  FAR_CLOUDS: 1300,

  /** Foreground of the world. */
  NEAR_WORLD: 3000,
  /**
   * Ground of the map with all units and effects. Some skills shake this layer. Picked up items, which fly to the hero,
   * are in another one.
   */
  GROUND: 3700,
  TILES: 3731,
  EFFECTS_UNDER_UNITS: 3740,
  /** Halos and other displays at the feet of units, and items on the ground. */
  HALOS: 3750,
  /** Bodies, decorations and gathering points, sorted by depth. */
  UNITS: 3760,
  EFFECTS: 3770,
  /** Names and bars above units. */
  HEADS: 3780,
  PICKED_UP: 3800,

  SCREENS: 8000,
  MAIN_SCREEN: 8100,
  TIPS: 8200,
  MODAL_PANELS: 8700,
  OVER_PANELS: 8900,
  /** Guide arrows and error tips. */
  TOP: 9000,
} as const;
