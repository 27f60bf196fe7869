import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  VQFestivalBossChallenge_S2C_Msg,
  VQFestivalBossExit_S2C_Msg,
  VQFestivalBossResult_S2C_Msg,
  VQFestivalBuyBag_S2C_Msg,
  VQFestivalBuyCard_S2C_Msg,
  VQFestivalDetailInfo_S2C_Msg,
  VQFestivalGetAward_S2C_Msg,
  VQFestivalGetBag_S2C_Msg,
  VQFestivalGetInfo_S2C_Msg,
  VQFestivalRank_S2C_Msg,
  VQFestivalTargetInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { showClientTips } from '#framework/tips/SystemTips';
import { withoutNulls } from '#framework/values/lists';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { Fights } from '#ui/instance/Fights';
import { reopen } from '#ui/instance/reopen';
import { showGoods } from '#ui/items/showGoods';
import { showClaimed } from '../frame/rewards';
import { FestivalFight } from './FestivalFight';
import { VQFestivalModel } from './VQFestivalModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.VQ_FESTIVAL]: VQFestivalService;
  }
}

/** Ids of the two rankings in requests. */
const Ranks = { TOTAL: 0, DAY: 1 } as const;
/** Value of `type` in messages about fights and targets. The festival has only one type of each. */
const TYPE = 0;
/** Throttle time of 0 for requests that follow each other quickly, such as those for two rankings. */
const UNLIMITED = 0;

export class VQFestivalService extends Service {
  private get model(): VQFestivalModel {
    return singleton(VQFestivalModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(3001, this.getInfo_S2C);
    this.onReply(3002, this.rank_S2C);
    this.onReply(3003, this.targetInfo_S2C);
    this.onReply(3004, this.getAward_S2C);
    this.onReply(3006, this.getBag_S2C);
    this.onReply(3007, this.buyBag_S2C);
    this.onReply(3008, this.buyCard_S2C);
    this.onReply(3009, this.detailInfo_S2C);
    this.onReply(3010, this.bossChallenge_S2C);
    this.onReply(3011, this.bossResult_S2C);
    this.onReply(3013, this.bossExit_S2C);
  }

  vQFestivalGetInfo_C2S(): void {
    this.send(3001);
  }

  private getInfo_S2C({ data }: NetData<VQFestivalGetInfo_S2C_Msg>): void {
    this.model.takeInfo(data);
    if (!this.model.activityId) toggle(ScreenId.VQ_FESTIVAL, -1);
    dispatch(Events.VQ_FESTIVAL_LOADED);
  }

  detailInfo_C2S(): void {
    this.send(3009, null, UNLIMITED);
  }

  private detailInfo_S2C({ data }: NetData<VQFestivalDetailInfo_S2C_Msg>): void {
    this.model.takeDay(data);
    dispatch(Events.VQ_FESTIVAL_DETAIL_LOADED);
    dispatch(Events.VQ_FESTIVAL_BAGS_LOADED);
  }

  // ---- rankings by damage to the boss

  totalRank_C2S(): void {
    this.send(3002, { type: Ranks.TOTAL }, UNLIMITED);
  }

  dailyRank_C2S(): void {
    this.send(3002, { type: Ranks.DAY }, UNLIMITED);
  }

  private rank_S2C({ data }: NetData<VQFestivalRank_S2C_Msg>): void {
    const isTotal = data.type === Ranks.TOTAL;
    (isTotal ? this.model.total : this.model.daily).take(data);
    dispatch(isTotal ? Events.VQ_FESTIVAL_TOTAL_RANK_LOADED : Events.VQ_FESTIVAL_DAILY_RANK_LOADED);
  }

  // ---- targets, and the card that players buy for the festival

  targetInfo_C2S(): void {
    this.send(3003, null, UNLIMITED);
  }

  private targetInfo_S2C({ data }: NetData<VQFestivalTargetInfo_S2C_Msg>): void {
    this.model.targetDatas = withoutNulls(data.info);
    dispatch(Events.VQ_FESTIVAL_TARGETS_CHANGED);
  }

  getAward_C2S(id: number): void {
    this.ask(3004, { type: TYPE, id });
  }

  private getAward_S2C({ data }: NetData<VQFestivalGetAward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const target = this.model.targetDatas.find(({ id }) => id === data.id);
    if (!target) return;
    target.state = data.state;
    target.curCount = (target.curCount ?? 0) + 1;
    showClaimed(target.reward);
    dispatch(Events.VQ_FESTIVAL_TARGETS_CHANGED);
  }

  private buyCard_S2C({ data }: NetData<VQFestivalBuyCard_S2C_Msg>): void {
    if (!this.checkSuccess(data)) {
      showClientTips('购买失败');
      return;
    }
    this.model.hasCard = true;
    showGoods([[this.model.cardId, 1]]);
    dispatch(Events.VQ_FESTIVAL_CARD_BOUGHT);
  }

  // ---- bundles of items that players can buy

  getBag_C2S(): void {
    this.send(3006, null, UNLIMITED);
  }

  private getBag_S2C({ data }: NetData<VQFestivalGetBag_S2C_Msg>): void {
    this.model.bagDatas = withoutNulls(data.items);
    dispatch(Events.VQ_FESTIVAL_BAGS_LOADED);
  }

  buyBag_C2S(id: string): void {
    this.ask(3007, { id });
  }

  /**
   * Handles the purchase of a bag. Requests the hero's currency and the bags again, because the reply contains neither.
   */
  private buyBag_S2C({ data }: NetData<VQFestivalBuyBag_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.getBag_C2S();
    this.detailInfo_C2S();
  }

  // ---- fight against the boss

  bossChallenge_C2S(): void {
    this.ask(3010, { id: Number(this.model.bossId), type: TYPE });
  }

  private bossChallenge_S2C({ data }: NetData<VQFestivalBossChallenge_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    toggle(ScreenId.VQ_FESTIVAL, -1);
    singleton(Fights).enter(new FestivalFight(1000 * this.model.battleTime));
  }

  bossResult_C2S(): void {
    this.send(3011);
  }

  private bossResult_S2C({ data }: NetData<VQFestivalBossResult_S2C_Msg>): void {
    const { result, curHp = 0, maxHp = 0, itemDTO, count = 0 } = data;
    Object.assign(this.model, { bossCurHp: curHp, bossMaxHp: maxHp, myCount: count });
    const rewards = singleton(GoodsConfigParse).getItemsByItemDTOs(itemDTO);
    const fights = singleton(Fights);
    if (fights.find(FestivalFight)) fights.showResult(result, rewards);
  }

  bossExit_C2S(): void {
    this.send(3013);
  }

  /** Leaves the fight and reopens the screen from which the player came. */
  private bossExit_S2C({ data }: NetData<VQFestivalBossExit_S2C_Msg>): void {
    if (this.checkSuccess(data)) reopen(ScreenId.VQ_FESTIVAL);
  }
}
