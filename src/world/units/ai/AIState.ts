/** Whom units go for by themselves; the map's type decides. */
export const AIState = {
  MONSTERS: 0,
  /** In instances. */
  INSTANCE_MONSTERS: 1,
  PLAYERS: 2,
  ARENA_PLAYERS: 3,
  EVERYBODY: 4,
  /** Players of other camps, and monsters. */
  ENEMIES: 5,
  /** Monsters, first those near whom the party defends. */
  ATTACKERS: 6,
} as const;
