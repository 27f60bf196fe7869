import { purse } from '#tables/purse';
import { type TitleCondition, TitleParser } from './TitleParser';

/** Condition: the bag contains enough pieces of an item. */
export class CItemParser extends TitleParser {
  parser(_row: TitleCondition, item: number, count: number): boolean {
    return purse.count(item) >= count;
  }
}
