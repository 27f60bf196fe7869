import type { ItemDTO } from '#framework/net/messages.generated';
import { getColorString, getColorValueByIndex } from '#framework/text/colours';
import { createColorHtml } from '#framework/text/html';
import { UBB } from '#framework/text/UBB';
import type { ItemCfg } from './ItemCfg';

/**
 * Fields of an item in server records and reward lists. Some kinds of items get a part of them from their table row.
 */
interface ItemState extends Partial<Omit<ItemDTO, 'rareLevel'>> {
  bind?: number;
  expireTime?: number;
}
const State = Object as unknown as new () => ItemState;

/** An item with its table row and count. `GoodsConfigParse` creates it. */
export class ItemVO<Cfg extends ItemCfg = ItemCfg> extends State {
  slottype = 0;

  constructor(readonly cfg: Cfg) {
    super();
  }

  get rareLevel(): number {
    return this.cfg.rareLevel;
  }

  /** Returns whether the item has not expired. */
  checkExpire(now: number): boolean {
    return !this.expireTime || now < this.expireTime;
  }

  getName(): string {
    return this.cfg.name;
  }

  getItemDesc(): string {
    return `${this.getName()}x${this.count}`;
  }

  getColorName(): string {
    return createColorHtml(this.getName(), getColorValueByIndex(this.rareLevel));
  }

  getUbbColorName(): string {
    return UBB.color(this.getName(), getColorString(getColorValueByIndex(this.rareLevel)));
  }
}
