import { getProxySync, mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { openPanel } from '#framework/modules/openPanel';
import { showItemWay } from '#framework/modules/popups';
import type { ItemVO } from '#tables/items/ItemVO';
import { BoxCondition, UseKind } from '#tables/items/UseKind';
import { GodRuneVO } from '#tables/rune/GodRuneVO';
import { BagProxy } from '../bag/BagProxy';
import { getBagIsFull } from '../bag/getBagIsFull';

/** Uses an item. Depending on its table row, this opens a screen or first asks the player how many to use. */
export function useItem(item: ItemVO): void {
  const { cfg } = item;
  if (item instanceof GodRuneVO) {
    mediatorExec(ScreenId.GOD_RUNE_CHANGE, true, 'updateItems', true, item);
  } else if (cfg.useUrl) openPanel(cfg.useUrl);
  else if (cfg.type === UseKind.BOX && getBagIsFull(true)) return;
  // The hero may own none of these boxes, because the description of a possible reward has the button, too.
  else if (singleton(BagProxy).getItemCountByItemID(cfg.id) === 0) showItemWay(cfg);
  else if (isPaidBox(item)) mediatorExec(ScreenId.ITEM_USE_2, false, 'use', true, item);
  else if (cfg.useBatch) mediatorExec(ScreenId.ITEM_USE, false, 'use', true, cfg.id);
  else getProxySync(ServiceId.BAG)?.useProp_C2S({ itemId: cfg.id, count: 1 });
}

const isPaidBox = ({ cfg }: ItemVO): boolean =>
  cfg.type === UseKind.LOCKED_BOX &&
  (cfg.conditionType === BoxCondition.ITEM || cfg.conditionType === BoxCondition.DIAMONDS);
