import type { ItemDTO } from '#framework/net/messages.generated';
import { getColorString, getColorValueByIndex } from '#framework/text/colours';
import { createColorHtml } from '#framework/text/html';
import { UBB } from '#framework/text/UBB';
import type { ItemCfg } from './ItemCfg';

/** What a server record or a list of rewards tells of an item. Some kinds of items derive part of it from their template. */
interface ItemState extends Partial<Omit<ItemDTO, 'rareLevel'>> {
  bind?: number;
  expireTime?: number;
}
const State = Object as unknown as new () => ItemState;

/** Some of one item: a template and a count. The goods table makes them. */
export class ItemVO<Cfg extends ItemCfg = ItemCfg> extends State {
  slottype = 0;

  constructor(readonly cfg: Cfg) {
    super();
  }

  get rareLevel(): number {
    return this.cfg.rareLevel;
  }

  /** Whether the item may still be used. */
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
