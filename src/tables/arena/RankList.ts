/** Ids of the game's rankings, as in the table `Rank`. */
export const RankList = {
  POWER: 1,
  LEVEL: 2,
  EQUIPMENT: 3,
  GEMS: 4,
  MOUNT: 5,
  PET: 6,
  STAGES: 7,
  ARENA: 8,
  TOWER: 9,
  FORMATION: 10,
  DUEL: 11,
} as const;
