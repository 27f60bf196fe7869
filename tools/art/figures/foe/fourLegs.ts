/** Positions of an animal's legs: side, and in front of or behind its centre. */
export const fourLegs = [
  [-1, 1],
  [1, 1],
  [-1, -1],
  [1, -1],
] as const;
