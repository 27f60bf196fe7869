/** Uses of items, in the column `type`. */
export const UseKind = {
  /**
   * Diamonds. Items with this use and the next three are never in a bag, but add to the hero's money, experience or
   * points.
   */
  DIAMONDS: 1,
  COINS: 2,
  EXPERIENCE: 3,
  POINTS: 4,
  /** Item that pays for upgrades, opens a box or summons a companion. */
  MATERIAL: 11,
  /** Fragment of a rune. Several of them form a whole one. */
  RUNE_FRAGMENT: 12,
  /** Box that may contain equipment. Some open by themselves on arrival. */
  BOX: 21,
  POTION: 22,
  /** Common gift. The server gives its contents instead. */
  POUCH: 23,
  SCROLL: 24,
  RUNE_MATERIAL: 25,
  /** Box that only opens under a condition. */
  LOCKED_BOX: 26,
  /** Item like a potion, but only used when the player taps it. */
  CHOSEN: 27,
} as const;

/** Conditions of locked boxes, in the column `conditionType`. */
export const BoxCondition = { ITEM: 1, VIP_LEVEL: 2, LEVEL: 3, DIAMONDS: 4 } as const;
