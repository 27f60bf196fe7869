import { ConfigDB } from '../texts/ConfigDB';

/** Returns the number of bosses that drop a chest in one run. */
export const getMostChests = (): number => ConfigDB.getNumber(142);
