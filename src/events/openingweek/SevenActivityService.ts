import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  JinjieDetailInfo_C2S_Msg,
  JinjieDetailInfo_S2C_Msg,
  JinjieSimpleInfo_S2C_Msg,
  MubiaoBag_C2S_Msg,
  MubiaoBag_S2C_Msg,
  MubiaoBuyBag_C2S_Msg,
  MubiaoBuyBag_S2C_Msg,
  MubiaoChange_S2C_Msg,
  MubiaoDetailInfo_C2S_Msg,
  MubiaoDetailInfo_S2C_Msg,
  MubiaoGetAward_C2S_Msg,
  MubiaoGetAward_S2C_Msg,
  MubiaoSimpleInfo_S2C_Msg,
  SevenActivityGetInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { SevenActivityModel } from './SevenActivityModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.SEVEN_ACTIVITY]: SevenActivityService;
  }
}

/** Throttle time of 0, so that quick taps on several tabs request each of them. */
const UNLIMITED = 0;

export class SevenActivityService extends Service {
  private get model(): SevenActivityModel {
    return singleton(SevenActivityModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2531, this.sevenActivityGetInfo_S2C);
    this.onReply(2532, this.jinjieSimpleInfo_S2C);
    this.onReply(2533, this.jinjieDetailInfo_S2C);
    this.onReply(2534, this.mubiaoSimpleInfo_S2C);
    this.onReply(2535, this.mubiaoDetailInfo_S2C);
    this.onReply(2536, this.mubiaoGetAward_S2C);
    this.onReply(2537, this.mubiaoChange_S2C);
    this.onReply(2538, this.mubiaoBag_S2C);
    this.onReply(2539, this.mubiaoBuyBag_S2C);
  }

  sevenActivityGetInfo_C2S(): void {
    this.send(2531);
  }

  jinjieSimpleInfo_C2S(): void {
    this.send(2532);
  }

  jinjieDetailInfo_C2S(request: JinjieDetailInfo_C2S_Msg): void {
    this.send(2533, request, UNLIMITED);
  }

  mubiaoSimpleInfo_C2S(): void {
    this.send(2534, null, UNLIMITED);
  }

  mubiaoDetailInfo_C2S(request: MubiaoDetailInfo_C2S_Msg): void {
    this.send(2535, request, UNLIMITED);
  }

  mubiaoGetAward_C2S(request: MubiaoGetAward_C2S_Msg): void {
    this.ask(2536, request);
  }

  mubiaoBag_C2S(request: MubiaoBag_C2S_Msg): void {
    this.send(2538, request, UNLIMITED);
  }

  mubiaoBuyBag_C2S(request: MubiaoBuyBag_C2S_Msg): void {
    this.ask(2539, request);
  }

  private sevenActivityGetInfo_S2C({ data }: NetData<SevenActivityGetInfo_S2C_Msg>): void {
    const { model } = this;
    model.tabs = withoutNulls(data.activityInfos);
    model.setRewards(data.rewardTypes ?? []);
    if (model.tabs.length === 0) toggle(ScreenId.SEVEN_ACTIVITY, -1);
    this.jinjieSimpleInfo_C2S();
    this.mubiaoBag_C2S({ day: Core.serverInfoVO!.getKaifuDay() });
    dispatch(Events.SEVEN_ACTIVITY_TABS_CHANGED);
  }

  // ---- races

  private jinjieSimpleInfo_S2C({ data }: NetData<JinjieSimpleInfo_S2C_Msg>): void {
    this.model.jingji = withoutNulls(data.info);
    dispatch(Events.SEVEN_ACTIVITY_RACES_LOADED);
  }

  private jinjieDetailInfo_S2C({ data }: NetData<JinjieDetailInfo_S2C_Msg>): void {
    this.model.takeRanking(data);
    dispatch(Events.SEVEN_ACTIVITY_RACE_DETAIL_LOADED);
  }

  // ---- targets of a race

  private mubiaoSimpleInfo_S2C({ data }: NetData<MubiaoSimpleInfo_S2C_Msg>): void {
    const { model } = this;
    model.mubiao = withoutNulls(data.info).sort((one, other) => one.day - other.day);
    model.rule = data.rule ?? '';
    dispatch(Events.SEVEN_ACTIVITY_TARGET_SUMMARY_LOADED);
  }

  private mubiaoDetailInfo_S2C({ data }: NetData<MubiaoDetailInfo_S2C_Msg>): void {
    const { type, day = 0, instructions = '', val = 0, info } = data;
    const group = this.model.groupOf(type);
    Object.assign(group, { type, day, instructions, val });
    group.take(info);
    this.model.curMubiao = group;
    dispatch(Events.SEVEN_ACTIVITY_TARGETS_CHANGED);
  }

  private mubiaoGetAward_S2C({ data }: NetData<MubiaoGetAward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.groupOf(data.type).claimed(data.id, data.state);
    dispatch(Events.SEVEN_ACTIVITY_TARGETS_CHANGED);
  }

  private mubiaoChange_S2C({ data }: NetData<MubiaoChange_S2C_Msg>): void {
    this.model.groupOf(data.type).isReward = true;
    dispatch(Events.SEVEN_ACTIVITY_TARGET_REACHED);
  }

  // ---- gifts on sale

  private mubiaoBag_S2C({ data }: NetData<MubiaoBag_S2C_Msg>): void {
    this.model.curGiftDay = data.day ?? 0;
    this.model.gift = withoutNulls(data.items);
    dispatch(Events.SEVEN_ACTIVITY_GIFT_CHANGED);
  }

  private mubiaoBuyBag_S2C({ data }: NetData<MubiaoBuyBag_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.setBought(data.id, data.curCount);
    dispatch(Events.SEVEN_ACTIVITY_GIFT_CHANGED);
  }
}
