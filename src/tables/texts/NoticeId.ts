/** Ids of announcements, as in the table `Notice`. */
export const NoticeId = {
  WORLD_BOSS: 1,
  FIRST_PLACE: 2,
  FALLEN_LORD: 3,
  RARE_LOOT: 4,
  WEDDING: 5,
  CAMP_BEAST: 6,
  CAMP_WAR: 7,
  DUELS: 8,
  /** A rare prize. The player who has won it gets the announcement later, after the result has been shown. */
  TREASURE: 11,
} as const;
