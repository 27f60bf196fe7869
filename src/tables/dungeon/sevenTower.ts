import type { ItemCount } from '../columns';
import { readPrice } from '../items/readPrice';
import { ConfigDB } from '../texts/ConfigDB';

export const TOP_FLOOR = 7;
/** So many top prizes of a hero are doubled. */
export const DOUBLED_PRIZES = 10;

/** What it costs to climb the tower of seven treasures once more, after the free time of a day. */
export function getResetPrice(): ItemCount {
  return readPrice(ConfigDB.getValue(102) ?? '');
}
