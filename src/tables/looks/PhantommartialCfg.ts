import { costAt, lookAt } from '../advance';
import { attributes, type ItemCount, int, item, levels, looks, num, text } from '../columns';
import { record } from '../record';

export class PhantommartialCfg extends record({
  id: int,
  name: text,
  ...attributes,
  critAdd: num,
  critReduce: num,
  harmAdd: num,
  harmReduce: num,
  item: item,
  limit: int,
  bg: text,
  specialEffect: looks,
  upgradeItems: levels,
}) {
  /** The picture at an advance level. */
  getUrlByLevel(level: number): string {
    return lookAt(level, this.specialEffect) ?? this.bg;
  }

  /** What it costs to reach an advance level. */
  getUpgradeItems(level: number): ItemCount {
    return costAt(level, this.upgradeItems) ?? this.item;
  }
}
