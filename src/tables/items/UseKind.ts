/** Uses of items, in the column `type`. */
export const UseKind = {
  /** Items with the first four uses are never in a bag. */
  DIAMONDS: 1,
  COINS: 2,
  EXPERIENCE: 3,
  POINTS: 4,
  /** Pays for upgrades, opens a box or summons a companion. */
  MATERIAL: 11,
  /** Several fragments form a rune. */
  RUNE_FRAGMENT: 12,
  /** Box that may contain equipment. Some open by themselves on arrival. */
  BOX: 21,
  POTION: 22,
  POUCH: 23,
  SCROLL: 24,
  RUNE_MATERIAL: 25,
  /** Box that opens under a condition. */
  LOCKED_BOX: 26,
  /** Like a potion, but only used when the player taps it. */
  CHOSEN: 27,
} as const;

/** Conditions of locked boxes, in the column `conditionType`. */
export const BoxCondition = { ITEM: 1, VIP_LEVEL: 2, LEVEL: 3, DIAMONDS: 4 } as const;
