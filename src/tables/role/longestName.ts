/** Maximum length of a hero's name in letters. */
export const LONGEST_NAME = 12;
