import { ConfigDB } from '../texts/ConfigDB';

/** How many bosses leave a chest in one run. */
export const getMostChests = (): number => ConfigDB.getNumber(142);
