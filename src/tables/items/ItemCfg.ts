import { bool, int, items, link, list, num, picture, text, textId, ways } from '../columns';
import { record } from '../record';

/** Template of an item. Equipment, gems, runes and others extend it with columns of their own. */
export class ItemCfg extends record({
  id: textId,
  name: text,
  describe: text,
  type: num,
  itemType: int,
  rareLevel: num,
  level: int,
  maxStack: num,
  recycle: num,
  useUrl: link,
  getUrl: ways,
  autoUse: num,
  conditionType: num,
  condition: list,
  useDrop: items,
  addMoney: num,
  useBatch: bool,
  url: picture('i'),
  dropUrl: picture('i/m'),
  dropAnnouncement: bool,
  job: num,
  isSyncLoad: bool,
}) {
  /** Derives the kind of item from the first digit of the id, unless the row names another. */
  override decode(row: readonly unknown[]): void {
    super.decode(row);
    this.itemType = Number(this.itemType) || Number(this.id.charAt(0));
  }
}
