import { mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import type { ItemCfg } from '#tables/items/ItemCfg';
import { ItemVO } from '#tables/items/ItemVO';

export interface TipsOptions {
  /** Number of pieces, if the item is given only as its table row. */
  count?: number;
  /** Whether the item is in the hero's bag. */
  fromBag?: boolean;
  /** Whether the popup offers actions. */
  showBtn?: boolean;
  /** Whether the popup shows ways to get more pieces. */
  showWay?: boolean;
}

/** Opens the description of an item. */
export function openItemTips(item: ItemVO | ItemCfg, options: TipsOptions = {}): void {
  const { count = 0, fromBag = false, showBtn = false, showWay = false } = options;
  if (item instanceof ItemVO) {
    mediatorExec(ScreenId.ITEMTIPS, false, 'updateItemInfo', true, item, fromBag, showBtn, showWay);
  } else mediatorExec(ScreenId.ITEMTIPS, false, 'updateItemInfo2', true, item, count);
}
