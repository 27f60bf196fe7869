/** Of a hero, in letters. */
export const LONGEST_NAME = 12;
