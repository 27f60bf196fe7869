/** Types of units on the map, by which they are registered */
export const Domain = {
  /** The hero and the other players. */
  PLAYER: 0,
  MONSTER: 1,
  PET: 2,
  ARENA_PLAYER: 3,
  /** A monster that looks like a player. */
  HUMAN_MONSTER: 5,
  /** A bot in the hero's party, which this client moves */
  TEAM_ROBOT: 6,
  SPIRIT_PET: 8,
  /** Magic treasure that floats beside a hero. */
  FABAO: 9,
} as const;
