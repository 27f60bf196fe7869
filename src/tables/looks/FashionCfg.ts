import { costAt, lookAt } from '../advance';
import { attributes, type ItemCount, int, item, levels, looks, text } from '../columns';
import { record } from '../record';

export class FashionCfg extends record({
  id: int,
  name: text,
  ...attributes,
  item: item,
  limit: int,
  url: text,
  specialEffect: looks,
  upgradeItems: levels,
}) {
  /** The picture at an advance level. */
  getUrlByLevel(level: number): string {
    return lookAt(level, this.specialEffect) ?? this.url;
  }

  /** What it costs to reach an advance level. */
  getUpgradeItems(level: number): ItemCount {
    return costAt(level, this.upgradeItems) ?? this.item;
  }
}
