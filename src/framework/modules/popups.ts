import type { ItemCfg } from '#tables/items/ItemCfg';
import type { ItemVO } from '#tables/items/ItemVO';
import { facade, mediatorExec } from '../core/Facade';
import { ScreenId } from '../core/ScreenId';
import { showClientTips } from '../tips/SystemTips';

/** Type of items that the server can use as soon as the hero receives them. */
const USED_ON_ARRIVAL = 21;
const NOT_ENOUGH = 1005;

/** Shows the rewards that the hero has just received. Items without a table row are left out. */
export function showGetRewards(items: readonly (ItemVO | undefined)[]): void {
  const kept = items.filter((item) => item !== undefined && isKept(item.cfg)) as ItemVO[];
  if (kept.length === 0 || !facade.mm?.isModuleOpened(ScreenId.GET_REWARDS)) return;
  // Not `mediatorExec`, whose calls replace each other while the screen loads, because every reward has to be shown.
  facade.getMediatorShow(
    ScreenId.GET_REWARDS,
    (toast: { setData(items: readonly ItemVO[]): void }) => toast.setData(kept),
  );
}

const isKept = ({ type, autoUse }: ItemCfg): boolean => type !== USED_ON_ARRIVAL || autoUse !== 1;

/** Shows ways to make the hero stronger. `key` is the id of the screen on which the player needs them. */
export function showBianqian(key: number): void {
  mediatorExec(ScreenId.BIANQIANG, false, 'showData', true, key);
}

/** Shows where the player can get an item of which the hero has too few. */
export function showItemWay(item: ItemCfg): void {
  if (item.getUrl) mediatorExec(ScreenId.ITEM_GET_WAY, false, 'showGetWay', true, item.id);
  else showClientTips(NOT_ENOUGH);
}
