import { mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import type { ItemCfg } from '#tables/items/ItemCfg';
import { ItemVO } from '#tables/items/ItemVO';

export interface TipsOptions {
  /** For a template, of which there is no count. */
  count?: number;
  /** Offers what can be done with the item. */
  showBtn?: boolean;
  /** Tells where to get more of it. */
  showWay?: boolean;
}

/** Tells the player what an item is. */
export function openItemTips(item: ItemVO | ItemCfg, options: TipsOptions = {}): void {
  const { count = 0, showBtn = false, showWay = false } = options;
  const isFromBag = false;
  if (item instanceof ItemVO) {
    mediatorExec(
      ScreenId.ITEMTIPS,
      false,
      'updateItemInfo',
      true,
      item,
      isFromBag,
      showBtn,
      showWay,
    );
  } else mediatorExec(ScreenId.ITEMTIPS, false, 'updateItemInfo2', true, item, count);
}
