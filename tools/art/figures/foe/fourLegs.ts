/** Where the legs of an animal are: on which side, and whether before or behind its middle. */
export const fourLegs = [
  [-1, 1],
  [1, 1],
  [-1, -1],
  [1, -1],
] as const;
