import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  UpRankDetailInfo_S2C_Msg,
  UpRankGetInfo_S2C_Msg,
  UpRankMubiaoBag_S2C_Msg,
  UpRankMubiaoBuyBag_C2S_Msg,
  UpRankMubiaoBuyBag_S2C_Msg,
  UpRankMubiaoDetailInfo_S2C_Msg,
  UpRankMubiaoGetAward_C2S_Msg,
  UpRankMubiaoGetAward_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { UpRankModel } from './UpRankModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.UP_RANK]: UpRankService;
  }
}

export class UpRankService extends Service {
  private get model(): UpRankModel {
    return singleton(UpRankModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2911, this.upRankGetInfo_S2C);
    this.onReply(2912, this.upRankDetailInfo_S2C);
    this.onReply(2913, this.upRankMubiaoDetailInfo_S2C);
    this.onReply(2914, this.upRankMubiaoGetAward_S2C);
    this.onReply(2915, this.upRankMubiaoChange_S2C);
    this.onReply(2916, this.upRankMubiaoBag_S2C);
    this.onReply(2917, this.upRankMubiaoBuyBag_S2C);
  }

  upRankGetInfo_C2S(): void {
    this.send(2911);
  }

  upRankDetailInfo_C2S(): void {
    this.send(2912);
  }

  upRankMubiaoDetailInfo_C2S(): void {
    this.send(2913);
  }

  upRankMubiaoGetAward_C2S(request: UpRankMubiaoGetAward_C2S_Msg): void {
    this.ask(2914, request);
  }

  upRankMubiaoBag_C2S(): void {
    this.send(2916);
  }

  upRankMubiaoBuyBag_C2S(request: UpRankMubiaoBuyBag_C2S_Msg): void {
    this.ask(2917, request);
  }

  private upRankGetInfo_S2C({ data }: NetData<UpRankGetInfo_S2C_Msg>): void {
    const { model } = this;
    model.tabs = withoutNulls(data.activityInfos);
    model.group.isReward = (data.rewardTypes ?? []).length > 0;
    if (model.tabs.length === 0) toggle(ScreenId.UP_RANK, -1);
    this.upRankMubiaoDetailInfo_C2S();
    this.upRankMubiaoBag_C2S();
    dispatch(Events.UPRANK_TABS_CHANGED);
  }

  private upRankDetailInfo_S2C({ data }: NetData<UpRankDetailInfo_S2C_Msg>): void {
    this.model.jingjiBg = data.bg;
    this.model.takeRanking(data);
    dispatch(Events.UPRANK_RACE_LOADED);
  }

  private upRankMubiaoDetailInfo_S2C({ data }: NetData<UpRankMubiaoDetailInfo_S2C_Msg>): void {
    const { bg, day = 0, instructions = '', val = 0, info } = data;
    const { group } = this.model;
    Object.assign(group, { bg, day, instructions, val });
    group.take(info);
    dispatch(Events.UPRANK_TARGETS_CHANGED);
  }

  private upRankMubiaoGetAward_S2C({ data }: NetData<UpRankMubiaoGetAward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.group.claimed(data.id, data.state);
    dispatch(Events.UPRANK_TARGETS_CHANGED);
  }

  private upRankMubiaoChange_S2C(): void {
    this.model.group.isReward = true;
    dispatch(Events.UPRANK_TARGET_REACHED);
  }

  private upRankMubiaoBag_S2C({ data }: NetData<UpRankMubiaoBag_S2C_Msg>): void {
    this.model.giftBg = data.bg;
    this.model.gift = withoutNulls(data.items);
    dispatch(Events.UPRANK_GIFT_CHANGED);
  }

  private upRankMubiaoBuyBag_S2C({ data }: NetData<UpRankMubiaoBuyBag_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.setBought(data.id, data.curCount);
    dispatch(Events.UPRANK_GIFT_CHANGED);
  }
}
