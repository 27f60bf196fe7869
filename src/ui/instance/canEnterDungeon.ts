import { checkMapType } from '#world/map/checkMapType';
import { getBagIsFull } from '../bag/getBagIsFull';

/**
 * Returns whether the hero is on a field and has room in its bag for the loot of a dungeon or boss. Otherwise tells the
 * player what is in the way.
 */
export const canEnterDungeon = (): boolean => checkMapType(true) && !getBagIsFull(true);
