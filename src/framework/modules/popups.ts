import type { ItemCfg } from '#tables/items/ItemCfg';
import type { ItemVO } from '#tables/items/ItemVO';
import { facade, mediatorExec } from '../core/Facade';
import { ScreenId } from '../core/ScreenId';
import { showClientTips } from '../tips/SystemTips';

/** The type of items that the server uses as soon as the hero has them. */
const USED_ON_ARRIVAL = 21;
const NOT_ENOUGH = 1005;

/** Shows what the hero has just got. Items that the tables lack are passed over. */
export function showGetRewards(items: readonly (ItemVO | undefined)[]): void {
  const kept = items.filter((item) => item !== undefined && isKept(item.cfg)) as ItemVO[];
  if (kept.length === 0 || !facade.mm?.isModuleOpened(ScreenId.GET_REWARDS)) return;
  // Requests of `mediatorExec` replace one another while the screen loads, and no reward may go unseen.
  facade.getMediatorShow(
    ScreenId.GET_REWARDS,
    (toast: { setData(items: readonly ItemVO[]): void }) => toast.setData(kept),
  );
}

const isKept = ({ type, autoUse }: ItemCfg): boolean => type !== USED_ON_ARRIVAL || autoUse !== 1;

/** Shows how the hero could become strong enough for a screen. */
export function showBianqian(key: number): void {
  mediatorExec(ScreenId.BIANQIANG, false, 'showData', true, key);
}

/** Shows where an item is to be had that the hero lacks. */
export function showItemWay(item: ItemCfg): void {
  if (item.getUrl) mediatorExec(ScreenId.ITEM_GET_WAY, false, 'showGetWay', true, item.id);
  else showClientTips(NOT_ENOUGH);
}
