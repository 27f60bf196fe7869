/** Kinds of items. Each has a bag of its own, with a row in `Backpack`. */
export const BagType = {
  PROPS: 1,
  EQUIPMENT: 2,
  GEMS: 3,
  RUNES: 4,
  PET_EQUIPMENT: 5,
  GOD_EQUIPMENT: 6,
} as const;
