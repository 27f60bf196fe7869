import { ConfigDB } from '#tables/texts/ConfigDB';

/** How many bosses leave a chest in one run. */
export const getMostChests = (): number => ConfigDB.getNumber(142);
