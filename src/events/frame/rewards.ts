import type { List } from '#engine/ui/List';
import type { UIComponent } from '#engine/ui/UIComponent';
import { singleton } from '#framework/core/singleton';
import type { EntryDTO2, EntryDTO6 } from '#framework/net/messages.generated';
import { RewardState } from '#tables/event/RewardState';
import { getResUrl } from '#tables/getResUrl';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { purse } from '#tables/purse';
import { showPreview } from '#ui/instance/showPreview';
import { updateNeedSlot } from '#ui/items/itemSlots';
import { showGoods } from '#ui/items/showGoods';

type Entries = readonly (EntryDTO2 | EntryDTO6 | null | undefined)[];

/** Pages of a `GoalRow` in the layouts, one for each `RewardState`: not reached, claimable, claimed. */
export const goalPages = ['open', 'ready', 'done'] as const;

const LAST_HEAP = 7;
/** Returns the picture for a top-up reward by its index. Later rewards, for higher payments, show more gold. */
export const heapOf = (index: number): string =>
  getResUrl(`p/recharge/heap${Math.min(index + 1, LAST_HEAP)}.png`);

interface Reward {
  id?: number;
  state?: number;
}

/** Returns the sort order of a reward: claimable ones first, claimed ones last. */
export const stateRank = ({ state = 0 }: Pick<Reward, 'state'>): number =>
  state === RewardState.READY ? -1 : state;

export const byState = (one: Reward, other: Reward): number =>
  stateRank(one) - stateRank(other) || (one.id ?? 0) - (other.id ?? 0);

const countsOf = (entries: Entries = []) =>
  entries.flatMap((entry) => (entry?.key ? [[entry.key, entry.value ?? 0] as const] : []));

export const showRewards = <Slot extends UIComponent>(list: List<Slot>, entries?: Entries): void =>
  showPreview(list, countsOf(entries));

/** Shows the items of a price, each with the number that the hero owns. */
export function showPrice<Slot extends UIComponent>(list: List<Slot>, entries?: Entries): void {
  const costs = singleton(GoodsConfigParse).getItemsByArr(countsOf(entries));
  list.itemRenderer = (index, slot) => {
    const cost = costs[index]!;
    updateNeedSlot(cost, slot, purse.count(cost.cfg.id));
  };
  list.count = costs.length;
}

export const showClaimed = (entries?: Entries): void => showGoods(countsOf(entries));
