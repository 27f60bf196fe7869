/** Positions of an animal's four legs: to the side, and in front of or behind the body's centre. */
export const fourLegs = [
  [-1, 1],
  [1, 1],
  [-1, -1],
  [1, -1],
] as const;
