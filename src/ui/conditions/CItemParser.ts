import { upperLayers } from '#framework/upperLayers';
import { type TitleCondition, TitleParser } from './TitleParser';

/** With enough of an item in the bag. */
export class CItemParser extends TitleParser {
  parser(_row: TitleCondition, item: number, count: number): boolean {
    return upperLayers.getItemCount(item) >= count;
  }
}
