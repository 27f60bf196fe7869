/** Values of the festival that the game, its tables and the pictures of its rules share. */
export const festival = {
  /** Attempts per day, and the duration of each in seconds. */
  tries: 5,
  seconds: 60,
  /** Ids of the bosses, in order. Each has a map with the same id. */
  bosses: [3951, 3952, 3953, 3954],
  /** Item that pays for the festival's bags, and how many one attempt yields. */
  money: '10041',
  least: 5,
  most: 20,
  /** Item that lets players claim each target twice, and its price in yuan. */
  card: '10042',
  cardPrice: 12,
  /** Last place of each group of places with the same reward. */
  places: [1, 2, 3, 10, 20],
} as const;
