import type { ItemCount } from '../columns';
import { ConfigDB } from '../texts/ConfigDB';

export const TOP_FLOOR = 7;
/** So many top prizes of a hero are doubled. */
export const DOUBLED_PRIZES = 10;

/** What it costs to climb the tower of seven treasures once more, after the free time of a day. */
export function getResetPrice(): ItemCount {
  const [itemId = '', count = '1'] = (ConfigDB.getValue(102) ?? '').split(':');
  return [itemId, Number(count)];
}
