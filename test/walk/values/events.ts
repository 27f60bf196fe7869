import { showDrawn, showGods } from '#events/draws/results';
import type { TenTimesRewardMediator } from '#events/draws/TenTimesRewardMediator';
import { HuntId, TreasureHuntModel } from '#events/draws/TreasureHuntModel';
import { SevenDayTargetModel } from '#events/sevendaytarget/SevenDayTargetModel';
import { Global } from '#framework/clock/Global';
import { facade, mediatorExec, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { order } from '../order';
import { waitFor } from '../waitFor';
import { give, type Values } from './values';

const TEN = 10;
const TURNING_MS = 10_000;
/** Highest rarity of items that are revealed without a popup. A popup would interrupt the other cards. */
const COMMON = 4;

/** Returns the possible prizes of a hunt, the rarest first. */
const preyOf = (huntId: number): ItemVO[] =>
  singleton(TreasureHuntModel)
    .hunt(huntId)
    .row.reward.map(([id]) => singleton(GoodsConfigParse).getItemVOByArr([id, 1])!)
    .sort((one, other) => other.rareLevel - one.rareLevel);

const tenOf = (huntId: number): ItemVO[] => {
  const common = preyOf(huntId).filter(({ rareLevel }) => rareLevel <= COMMON);
  return Array.from({ length: TEN }, (_, index) => common[index % common.length]!);
};

/** Waits until all cards are revealed, one after the other. */
const allTurned = (id: number) =>
  waitFor(
    () => facade.getMediatorSync<TenTimesRewardMediator>(id)?.skin?.m_card9.m_face.visible,
    TURNING_MS,
  );

interface RareCard {
  setData(item: ItemVO): void;
  close(): void;
}

/** Keeps a popup open that would soon close by itself. */
const showRare = (id: number, huntId: number) =>
  give<RareCard>(id, (popup) => {
    popup.setData(preyOf(huntId)[0]!);
    Global.clearCallLater(popup.close, popup);
  });

/** Functions that open the screens of sales and events, with contents to look at. */
export const events: Values = {
  [ScreenId.VAVEZ_BUY]: () => mediatorExec(ScreenId.VAVEZ_BUY, false, 'buy', true, '11401'),
  // Offers a bag at once. By itself, the game would offer the first one some seconds later.
  [ScreenId.TIMELIMITBAG]: async () => {
    await order('@ bag 2');
    toggle(ScreenId.TIMELIMITBAG, 1);
  },
  [ScreenId.TEN_TIMES_REWARD]: () => {
    showDrawn(tenOf(HuntId.TREASURE), () => {});
    return allTurned(ScreenId.TEN_TIMES_REWARD);
  },
  [ScreenId.TIANJIGE_RESULT]: () => {
    showGods(tenOf(HuntId.PAVILION));
    return allTurned(ScreenId.TIANJIGE_RESULT);
  },
  [ScreenId.TEN_TIMES_SUPER_REWARD]: () =>
    showRare(ScreenId.TEN_TIMES_SUPER_REWARD, HuntId.TREASURE),
  [ScreenId.TIANJIGE_SUPER_REWARD]: () => showRare(ScreenId.TIANJIGE_SUPER_REWARD, HuntId.PAVILION),
  [ScreenId.SEVEN_DAY_TARGET_REWARD]: () => {
    const [box] = singleton(SevenDayTargetModel).box;
    mediatorExec(ScreenId.SEVEN_DAY_TARGET_REWARD, false, 'updateView', true, box!);
  },
};
