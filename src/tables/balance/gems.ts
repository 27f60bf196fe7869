import { zeroize } from '#framework/values/texts';

export const GEM_PARTS = 8;
export const GEM_SLOTS = 4;
export const MAX_GEM = 8;
/** So many gems become one of the next level. */
export const GEMS_MERGED = 3;

/** "30102" is a part's first gem of level 2. */
export const gemId = (part: number, level: number): string => `3${zeroize(part)}${zeroize(level)}`;

/** Those of higher levels are only made. */
const MAX_FOUND = 4;
/** The level of the gems that a hero finds: first all slots fill, in the end one gem is worth many. */
export const gemLevelAt = (level: number): number =>
  Math.min(MAX_FOUND, 1 + Math.floor((level / 48) ** 2));
