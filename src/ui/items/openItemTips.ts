import { mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import type { ItemCfg } from '#tables/items/ItemCfg';
import { ItemVO } from '#tables/items/ItemVO';

export interface TipsOptions {
  /** For a template, of which there is no count. */
  count?: number;
  /** The item lies in the hero's bag. */
  fromBag?: boolean;
  /** Offers what can be done with the item. */
  showBtn?: boolean;
  /** Tells where to get more of it. */
  showWay?: boolean;
}

/** Tells the player what an item is. */
export function openItemTips(item: ItemVO | ItemCfg, options: TipsOptions = {}): void {
  const { count = 0, fromBag = false, showBtn = false, showWay = false } = options;
  if (item instanceof ItemVO) {
    mediatorExec(ScreenId.ITEMTIPS, false, 'updateItemInfo', true, item, fromBag, showBtn, showWay);
  } else mediatorExec(ScreenId.ITEMTIPS, false, 'updateItemInfo2', true, item, count);
}
