import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  ActivityDTO,
  AllActivityGetInfo_S2C_Msg,
  Exchange_C2S_Msg,
  Exchange_S2C_Msg,
  ExchangeStateChange_S2C_Msg,
  GetExchangeInfo_C2S_Msg,
  GetExchangeInfo_S2C_Msg,
  RechargeGetReward_C2S_Msg,
  RechargeGetReward_S2C_Msg,
  RechargeInfo_C2S_Msg,
  RechargeInfo_S2C_Msg,
  RechargeStateChange_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { showClaimed, stateRank } from '../frame/rewards';
import { AllActivityModel } from './AllActivityModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.ALL_ACTIVITY]: AllActivityService;
  }
}
declare module '#framework/core/EventData' {
  interface EventData {
    /** Type of the tab whose goals have arrived. */
    [Events.ALL_ACTIVITY_RECHARGE_LOADED]: string;
  }
}

/** Throttle time of 0, so that quick taps on several tabs request each of them. */
const UNLIMITED = 0;

const byProgress = (one: ActivityDTO, other: ActivityDTO): number =>
  stateRank(one) - stateRank(other) || (one.maxCount ?? 0) - (other.maxCount ?? 0);

/** Messages of the screen that collects events: its tabs, goals and exchanges. */
export class AllActivityService extends Service {
  private get model(): AllActivityModel {
    return singleton(AllActivityModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2261, this.allActivityGetInfo_S2C);
    this.onReply(2262, this.rechargeInfo_S2C);
    this.onReply(2263, this.rechargeGetReward_S2C);
    this.onReply(2264, this.rechargeStateChange_S2C);
    this.onReply(2265, this.getExchangeInfo_S2C);
    this.onReply(2266, this.exchange_S2C);
    this.onReply(2267, this.exchangeStateChange_S2C);
  }

  allActivityGetInfo_C2S(): void {
    this.send(2261);
  }

  rechargeInfo_C2S(request: RechargeInfo_C2S_Msg): void {
    this.send(2262, request, UNLIMITED);
  }

  rechargeGetReward_C2S(request: RechargeGetReward_C2S_Msg): void {
    this.ask(2263, request);
  }

  getExchangeInfo_C2S(request: GetExchangeInfo_C2S_Msg): void {
    this.send(2265, request, UNLIMITED);
  }

  exchange_C2S(request: Exchange_C2S_Msg): void {
    this.ask(2266, request);
  }

  private allActivityGetInfo_S2C({ data }: NetData<AllActivityGetInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.tabs = withoutNulls(data.activityInfos);
    if (this.model.tabs.length === 0) toggle(ScreenId.ALL_ACTIVITY, -1);
    dispatch(Events.ALL_ACTIVITY_TABS_CHANGED);
  }

  // ---- goals of events

  private rechargeInfo_S2C({ data }: NetData<RechargeInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const items = withoutNulls(data.items);
    if (items.length === 0) {
      toggle(ScreenId.ALL_ACTIVITY, -1);
      return;
    }
    this.model.curTitle = items[0];
    this.model.charges.set(data.type, items.sort(byProgress));
    dispatch(Events.ALL_ACTIVITY_RECHARGE_LOADED, data.type);
  }

  private rechargeGetReward_S2C({ data }: NetData<RechargeGetReward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    showClaimed(this.changeGoal(data.rewardid, { state: data.state })?.reward);
    dispatch(Events.ALL_ACTIVITY_RECHARGE_CHANGED);
  }

  private rechargeStateChange_S2C({ data }: NetData<RechargeStateChange_S2C_Msg>): void {
    const { rewardid, state, curCount } = data;
    if (!this.changeGoal(rewardid, { state, curCount }) && state) this.allActivityGetInfo_C2S();
    dispatch(Events.ALL_ACTIVITY_RECHARGE_CHANGED);
  }

  private changeGoal(rewardid: string, change: Partial<ActivityDTO>): ActivityDTO | undefined {
    const { model } = this;
    for (const [type, goals] of model.charges) {
      const goal = goals.find(({ id }) => id === rewardid);
      if (!goal) continue;
      Object.assign(goal, change);
      goals.sort(byProgress);
      model.light(type, model.updateTypeSteak(type, model.charges));
      return goal;
    }
    return undefined;
  }

  // ---- exchanges of items

  private getExchangeInfo_S2C({ data }: NetData<GetExchangeInfo_S2C_Msg>): void {
    const exchanges = withoutNulls(data.exchangeList);
    if (exchanges.length === 0) {
      toggle(ScreenId.ALL_ACTIVITY, -1);
      return;
    }
    this.model.exchanges.set(data.type, exchanges);
    dispatch(Events.ALL_ACTIVITY_EXCHANGE_CHANGED);
  }

  private exchange_S2C({ data }: NetData<Exchange_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { type = '', exchange } = data;
    const { model } = this;
    const exchanges = model.exchanges.get(type) ?? [];
    const place = exchanges.findIndex(({ id }) => id === exchange?.id);
    if (exchange && place >= 0) exchanges[place] = exchange;
    model.light(type, model.updateTypeSteak(type, model.exchanges));
    showClaimed(exchange?.reward);
    dispatch(Events.ALL_ACTIVITY_EXCHANGE_CHANGED);
  }

  private exchangeStateChange_S2C({ data }: NetData<ExchangeStateChange_S2C_Msg>): void {
    const { id, type = '', state = 0 } = data;
    const { model } = this;
    const exchange = model.exchanges.get(type)?.find((each) => each.id === id);
    if (exchange) {
      exchange.state = state;
      model.light(type, model.updateTypeSteak(type, model.exchanges));
    } else if (state) this.allActivityGetInfo_C2S();
    dispatch(Events.ALL_ACTIVITY_EXCHANGE_CHANGED);
  }
}
