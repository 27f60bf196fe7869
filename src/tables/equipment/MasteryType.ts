/**
 * Kinds of masteries, as `equipPart` of `EquipmentMaster` numbers them. A mastery is a bonus for upgrading all
 * equipment slots to a level.
 */
export const MasteryType = {
  STRENGTHEN: 1,
  STARS: 2,
  GEMS: 3,
  /** Mastery of the pet's gear, whose tiers are in the table `PetMaster`. */
  PET_GEAR: 4,
  GOD_EQUIPMENT: 5,
} as const;
