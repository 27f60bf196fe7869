/** Values of the festival that the game, its tables and the pictures of its rules share. */
export const festival = {
  /** Number of attempts per day. Each lasts `seconds`. */
  tries: 5,
  seconds: 60,
  /** Ids of the bosses, in order. Each has a map with the same id. */
  bosses: [3951, 3952, 3953, 3954],
  /** Item that pays for the festival's bags. An attempt yields `least` to `most` pieces of it. */
  money: '10041',
  least: 5,
  most: 20,
  /** Item that lets players claim the reward of each target twice. It costs `cardPrice` yuan. */
  card: '10042',
  cardPrice: 12,
  /** Last place of each group of places with the same reward in the festival's ranking. */
  places: [1, 2, 3, 10, 20],
} as const;
