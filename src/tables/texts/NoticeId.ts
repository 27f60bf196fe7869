/** What the game announces, by the rows of the table. */
export const NoticeId = {
  WORLD_BOSS: 1,
  FIRST_PLACE: 2,
  FALLEN_LORD: 3,
  RARE_LOOT: 4,
  WEDDING: 5,
  CAMP_BEAST: 6,
  CAMP_WAR: 7,
  DUELS: 8,
  /** Reaches the one that it names a little late: it has to see the result first. */
  TREASURE: 11,
} as const;
