import { purse } from '#tables/purse';
import { type TitleCondition, TitleParser } from './TitleParser';

/** With enough of an item in the bag. */
export class CItemParser extends TitleParser {
  parser(_row: TitleCondition, item: number, count: number): boolean {
    return purse.count(item) >= count;
  }
}
