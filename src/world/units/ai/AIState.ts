/** Types of units that are attacked automatically. The type of the map determines which value applies. */
export const AIState = {
  MONSTERS: 0,
  /** Monsters in instances */
  INSTANCE_MONSTERS: 1,
  PLAYERS: 2,
  ARENA_PLAYERS: 3,
  EVERYBODY: 4,
  /** Players of other camps (guilds), and monsters */
  ENEMIES: 5,
  /** Monsters, first those near the unit that the party defends */
  ATTACKERS: 6,
} as const;
