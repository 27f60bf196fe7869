/** What the game, its tables and the painted rules of the festival have in common. */
export const festival = {
  /** A day, and how many seconds each lasts. */
  tries: 5,
  seconds: 60,
  /** The monsters, one after the other. Each has a map of the same number. */
  bosses: [3951, 3952, 3953, 3954],
  /** The item that pays for its bags, and how many of it one try brings. */
  money: '10041',
  least: 5,
  most: 20,
  /** The item that lets each target be claimed twice, and its price in yuan. */
  card: '10042',
  cardPrice: 12,
  /** The last of each group of places that get the same. */
  places: [1, 2, 3, 10, 20],
} as const;
