import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  JihuomaReward_S2C_Msg,
  LevelBagInfo_S2C_Msg,
  LevelBagReward_C2S_Msg,
  LevelBagReward_S2C_Msg,
  SignInGetInfo_S2C_Msg,
  SignInGetReward_C2S_Msg,
  SignInGetReward_S2C_Msg,
  SignInTimeInfo_S2C_Msg,
  SignInTimeReward_C2S_Msg,
  SignInTimeReward_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { showClientTips } from '#framework/tips/SystemTips';
import { withoutNulls } from '#framework/values/lists';
import { WelfareDB } from '#tables/event/WelfareDB';
import { multiplied } from '#tables/items/multiplied';
import { showGoods } from '#ui/items/showGoods';
import { showClaimed } from '../frame/rewards';
import { VipCardModel } from '../vip/VipCardModel';
import { WelfareModel } from './WelfareModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.WELFARE]: WelfareService;
  }
}

export class WelfareService extends Service {
  private get model(): WelfareModel {
    return singleton(WelfareModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2221, this.signInGetInfo_S2C);
    this.onReply(2222, this.signInGetReward_S2C);
    this.onReply(2223, this.signInTimeInfo_S2C);
    this.onReply(2224, this.signInTimeReward_S2C);
    this.onReply(2225, this.levelBagInfo_S2C);
    this.onReply(2226, this.levelBagReward_S2C);
    this.onReply(2227, this.jihuomaReward_S2C);
  }

  // ---- daily check-ins

  signInGetInfo_C2S(): void {
    this.send(2221);
  }

  signInGetReward_C2S(request: SignInGetReward_C2S_Msg): void {
    this.ask(2222, request);
  }

  private signInGetInfo_S2C({ data }: NetData<SignInGetInfo_S2C_Msg>): void {
    const { signCount, otherSignCount, state } = data;
    Object.assign(this.model, { signCount, otherSignCount, state });
    dispatch(Events.SIGNIN_CHANGED);
  }

  private signInGetReward_S2C({ data }: NetData<SignInGetReward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { signCount, otherSignCount } = data;
    Object.assign(this.model, { signCount, otherSignCount, state: 1 });
    const day = singleton(WelfareDB).cells[signCount];
    if (day) showGoods(multiplied([day.reward], singleton(VipCardModel).getCardInfo()?.signin));
    dispatch(Events.SIGNIN_CLAIMED);
  }

  // ---- gifts for time online

  signInTimeInfo_C2S(): void {
    this.send(2223);
  }

  signInTimeReward_C2S(request: SignInTimeReward_C2S_Msg): void {
    this.ask(2224, request);
  }

  private signInTimeInfo_S2C({ data }: NetData<SignInTimeInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.oldTime = data.dayOnlineTime ?? 0;
    Core.serverInfoVO!.onlineTime = data.onlineTime ?? 0;
    this.model.takeStay(withoutNulls(data.infoDTO));
    dispatch(Events.ONLINE_REWARDS_LOADED);
    dispatch(Events.ONLINE_REWARD_CHANGED);
  }

  private signInTimeReward_S2C({ data }: NetData<SignInTimeReward_S2C_Msg>): void {
    if (!this.checkSuccess(data) || !data.infoDTO) return;
    this.model.takeOnline([data.infoDTO]);
    const gift = singleton(WelfareDB).online[data.infoDTO.key ?? ''];
    if (gift) showGoods(multiplied(gift.reward, singleton(VipCardModel).getCardInfo()?.online));
    dispatch(Events.ONLINE_REWARD_CHANGED);
  }

  // ---- gifts for levels

  levelBagInfo_C2S(): void {
    this.send(2225);
  }

  levelBagReward_C2S(request: LevelBagReward_C2S_Msg): void {
    this.ask(2226, request);
  }

  private levelBagInfo_S2C({ data }: NetData<LevelBagInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.takeAllLevels(withoutNulls(data.infoDTO));
    dispatch(Events.LEVEL_BAGS_CHANGED);
  }

  private levelBagReward_S2C({ data }: NetData<LevelBagReward_S2C_Msg>): void {
    if (!this.checkSuccess(data) || !data.infoDTO) return;
    this.model.takeLevels([data.infoDTO]);
    const bag = singleton(WelfareDB).levels[data.infoDTO.key ?? ''];
    if (bag) showGoods(bag.reward);
    dispatch(Events.LEVEL_BAGS_CHANGED);
  }

  // ---- gift codes

  jihuomaReward_C2S(id: string): void {
    this.ask(2227, { id });
  }

  private jihuomaReward_S2C({ data }: NetData<JihuomaReward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    showClaimed(data.infoDTO);
    showClientTips('恭喜成功领取礼包，礼包将通过邮件发放');
  }
}
