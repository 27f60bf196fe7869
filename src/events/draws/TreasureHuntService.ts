import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  TreasureHuntBuy_S2C_Msg,
  TreasureHuntGetBuyCount_S2C_Msg,
  TreasureHuntGetConfig_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { isResultComing, showDrawn, showGods } from './results';
import { HuntId, TreasureHuntModel } from './TreasureHuntModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.TREASURE_HUNT]: TreasureHuntService;
  }
}

const TEN = 10;

/** Messages of the treasure hunt and of the sky pavilion, which have different ids. */
export class TreasureHuntService extends Service {
  private get model(): TreasureHuntModel {
    return singleton(TreasureHuntModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2141, this.treasureHuntGetBuyCount_S2C);
    this.onReply(2142, this.treasureHuntBuy_S2C);
    this.onReply(2143, this.treasureHuntGetConfig_S2C);
  }

  treasureHuntGetBuyCount_C2S(funcId: number): void {
    this.send(2141, { funcId });
  }

  treasureHuntGetConfig_C2S(funcId: number): void {
    this.send(2143, { funcId });
  }

  /**
   * Draws once or ten times. Ignored while the screen with the last result is still loading, because the new result
   * would replace the last one before the player has seen it.
   */
  treasureHuntBuy_C2S(type: number, funcId: number): void {
    if (!isResultComing()) this.askOnce(2142, { type, funcId });
  }

  try10Times(): void {
    this.treasureHuntBuy_C2S(TEN, HuntId.TREASURE);
  }

  private treasureHuntGetBuyCount_S2C({ data }: NetData<TreasureHuntGetBuyCount_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.count(data);
  }

  private count({ funcId, count = 0 }: { funcId?: number; count?: number }): void {
    this.model.hunt(funcId).buyTotalCount = count;
    dispatch(Events.TREASURE_HUNT_COUNT_CHANGED);
  }

  private treasureHuntBuy_S2C({ data }: NetData<TreasureHuntBuy_S2C_Msg>): void {
    if (!this.checkSuccess(data)) {
      toggle(ScreenId.TIANJIGE_RESULT, -1);
      return;
    }
    const goods = singleton(GoodsConfigParse);
    const cards = withoutNulls(data.rewards).flatMap(
      (each) => goods.getItemVOByItemDTO(each) ?? [],
    );
    if (data.funcId === HuntId.PAVILION) showGods(cards);
    else showDrawn(cards, () => this.try10Times());
    this.count(data);
  }

  private treasureHuntGetConfig_S2C({ data }: NetData<TreasureHuntGetConfig_S2C_Msg>): void {
    const best = withoutNulls(data.cfgs).filter(({ show }) => show === 1);
    const records = best.flatMap(({ items }) => withoutNulls(items));
    const hunt = this.model.hunt(data.funcId);
    const goods = singleton(GoodsConfigParse);
    hunt.listHotReward = records.flatMap((each) => goods.getItemVOByItemDTO(each) ?? []);
    dispatch(Events.TREASURE_HUNT_REWARDS_LOADED);
  }
}
