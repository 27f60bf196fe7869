import { ConfigDB } from '#tables/texts/ConfigDB';

/** How many bosses leave a chest in one run. */
export const getMostChests = (): number => Number(ConfigDB.getValue(142) ?? 0);
