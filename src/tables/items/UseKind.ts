/** What items are good for: `type` of their rows. */
export const UseKind = {
  /** These four never lie in a bag. */
  DIAMONDS: 1,
  COINS: 2,
  EXPERIENCE: 3,
  POINTS: 4,
  /** Pays for growth, opens a box or calls somebody. */
  MATERIAL: 11,
  /** Several of them make a rune. */
  RUNE_FRAGMENT: 12,
  /** Boxes that may hold equipment. Some are opened as soon as the hero has them. */
  BOX: 21,
  POTION: 22,
  POUCH: 23,
  SCROLL: 24,
  RUNE_MATERIAL: 25,
  /** Boxes that open under a condition. */
  LOCKED_BOX: 26,
  /** Like a potion, but never used without the player's tap. */
  CHOSEN: 27,
} as const;

/** What a locked box wants: `conditionType` of its row. */
export const BoxCondition = { ITEM: 1, VIP_LEVEL: 2, LEVEL: 3, DIAMONDS: 4 } as const;
