import { ConfigDB } from '../texts/ConfigDB';

/** Returns the number of bosses in the treasure palace that drop a chest in one run. */
export const getMostChests = (): number => ConfigDB.getNumber(142);
