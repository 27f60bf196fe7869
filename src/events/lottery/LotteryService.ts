import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  GetLotteryAllGroup_S2C_Msg,
  GetLotteryInfo_S2C_Msg,
  Lottery_S2C_Msg,
  Lottery10Times_S2C_Msg,
  PushLotteryInfo_S2C_Msg,
  pushTotalYb_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { isResultComing, showDrawn } from '../draws/results';
import { LotteryGroup } from './LotteryGroup';
import { LotteryTicketModel } from './LotteryTicketModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.LOTTERY]: LotteryService;
  }
}

const WINS_SHOWN = 10;
/**
 * Milliseconds by which news about won prizes are delayed, so that they arrive after the light on the ring has stopped.
 */
const NEWS_DELAY_MS = 5000;

export class LotteryService extends Service {
  private get model(): LotteryTicketModel {
    return singleton(LotteryTicketModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2671, this.getLotteryAllGroup_S2C);
    this.onReply(2672, this.getLotteryInfo_S2C);
    this.onReply(2673, this.lottery_S2C);
    this.onReply(2674, this.pushLotteryInfo_S2C);
    this.onReply(2675, this.lottery10Times_S2C);
    this.onReply(2676, this.pushTotalYb_S2C);
  }

  /** Whether the client waits for the result of a draw, or the result is not visible yet. */
  get isDrawing(): boolean {
    return this.isWaitingFor(2673) || this.isWaitingFor(2675) || isResultComing();
  }

  // ---- requests to the server

  getLotteryAllGroup_C2S(): void {
    this.send(2671);
  }

  /** Requests the prizes and prices of a lottery, without the usual limit, because players switch tabs quickly. */
  getLotteryInfo_C2S(groupid: string): void {
    this.send(2672, { groupid }, 0);
  }

  lottery_C2S(groupid: string): void {
    if (!this.isDrawing) this.ask(2673, { groupid });
  }

  lottery10Times_C2S(groupid: string): void {
    if (!this.isDrawing) this.ask(2675, { groupid });
  }

  /** Draws ten more times from the lottery of the last tenfold draw. */
  lottery10times(): void {
    this.lottery10Times_C2S(this.model.curGroupId);
  }

  // ---- list and contents of the lotteries

  private getLotteryAllGroup_S2C({ data }: NetData<GetLotteryAllGroup_S2C_Msg>): void {
    this.model.groups = withoutNulls(data.group).map(
      ({ key = '', value = '' }) => new LotteryGroup(key, value),
    );
    dispatch(Events.LOTTERY_GROUPS_CHANGED);
  }

  private getLotteryInfo_S2C({ data }: NetData<GetLotteryInfo_S2C_Msg>): void {
    const group = this.model.group(data.groupid);
    if (!group) return;
    group.endTime = data.endTime ?? 0;
    if (group.endTime > 0) {
      group.rule = data.explain ?? '';
      group.cost = data.cost ?? 0;
      group.cost10 = data.cost10 ?? 0;
      group.costItem1 = data.costItem ?? undefined;
      group.costItem10 = data.costItem2 ?? undefined;
      group.data = withoutNulls(data.rewards);
      group.history = withoutNulls(data.history);
      group.allMoney = data.totalYb ?? 0;
    }
    dispatch(Events.LOTTERY_GROUPS_CHANGED);
  }

  // ---- results of draws

  private lottery_S2C({ data }: NetData<Lottery_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const group = this.model.group(data.groupid);
    if (!group) return;
    group.rewardIndex = data.num ?? 0;
    group.cacheYB = data.rewardYb ?? 0;
    group.allMoney = data.totalYb ?? 0;
    dispatch(Events.LOTTERY_DRAWN, group.groupId);
  }

  private lottery10Times_S2C({ data }: NetData<Lottery10Times_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { model } = this;
    if (!model.group(data.groupid)) return;
    model.curGroupId = data.groupid!;
    const goods = singleton(GoodsConfigParse);
    const cards = withoutNulls(data.rewards).flatMap(
      ({ key = '', value = 0 }) => goods.getItemVOByArr([key, value]) ?? [],
    );
    showDrawn(cards, () => this.lottery10times());
  }

  // ---- prizes that players have won

  private pushLotteryInfo_S2C({ data }: NetData<PushLotteryInfo_S2C_Msg>): void {
    const group = this.model.group(data.groupid);
    if (!group) return;
    group.history = [...group.history, data.lotteryInfo ?? ''].slice(-WINS_SHOWN);
    Global.callLater(() => dispatch(Events.LOTTERY_HISTORY_CHANGED, group.groupId), NEWS_DELAY_MS);
  }

  private pushTotalYb_S2C({ data }: NetData<pushTotalYb_S2C_Msg>): void {
    const [, group] = this.model.groups;
    if (group) group.allMoney = data.totalYb ?? 0;
    dispatch(Events.LOTTERY_POOL_CHANGED);
  }
}
