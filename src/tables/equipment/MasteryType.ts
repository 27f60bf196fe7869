/** The bonuses for bringing every part of a line to a level, as `equipPart` of `EquipmentMaster` numbers them. */
export const MasteryType = {
  STRENGTHEN: 1,
  STARS: 2,
  GEMS: 3,
  /** Its tiers stand in `PetMaster`. */
  PET_GEAR: 4,
  GOD_EQUIPMENT: 5,
} as const;
