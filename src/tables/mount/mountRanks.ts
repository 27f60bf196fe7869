/** Number of mount levels in a rank. Levels are counted on from rank to rank. */
const LEVELS_PER_RANK = 10;

export const rankOf = (level: number): number => Math.ceil(level / LEVELS_PER_RANK);
/** Returns the position of a mount's level within its rank, counted from 0 as in rows and messages. */
export const levelInRank = (level: number): number => (level - 1) % LEVELS_PER_RANK;
/** Returns the first mount level of a rank. */
export const levelOfRank = (rank: number): number => LEVELS_PER_RANK * (rank - 1) + 1;
