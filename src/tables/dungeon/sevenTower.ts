import type { ItemCount } from '../columns';
import { readPrice } from '../items/readPrice';
import { ConfigDB } from '../texts/ConfigDB';

export const TOP_FLOOR = 7;
/** Number of times that a hero gets the top prize of the tower doubled */
export const DOUBLED_PRIZES = 10;

/** Returns the price of another attempt at the tower of seven treasures, after the free one of a day. */
export function getResetPrice(): ItemCount {
  return readPrice(ConfigDB.getValue(102) ?? '');
}
