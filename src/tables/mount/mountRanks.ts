/** Mounts rise by ranks of so many levels, which players count on from rank to rank. */
const LEVELS = 10;

export const rankOf = (level: number): number => Math.ceil(level / LEVELS);
/** From 0, as rows and messages have it. */
export const levelInRank = (level: number): number => (level - 1) % LEVELS;
/** The level in which a rank begins. */
export const levelOfRank = (rank: number): number => LEVELS * (rank - 1) + 1;
