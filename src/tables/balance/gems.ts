import { zeroize } from '#framework/values/texts';

export const GEM_PARTS = 8;
export const GEM_SLOTS = 4;
export const MAX_GEM = 8;
/** Number of gems that merge into one of the next level. */
export const GEMS_MERGED = 3;

/** Returns the id of a gem: "30102" is the gem of level 2 for equipment slot 1. */
export const gemId = (part: number, level: number): string => `3${zeroize(part)}${zeroize(level)}`;

/** Highest level of gems that can be found. Higher ones have to be merged. */
const MAX_FOUND = 4;
/**
 * Returns the level of the gems that a hero finds. It rises, so that a gem late in the game is worth many early ones.
 */
export const gemLevelAt = (level: number): number =>
  Math.min(MAX_FOUND, 1 + Math.floor((level / 48) ** 2));
