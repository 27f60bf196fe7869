import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  SevTarget_Change_S2C_Msg,
  SevTarget_Reward_C2S_Msg,
  SevTarget_Reward_S2C_Msg,
  SevTarget_Score_C2S_Msg,
  SevTarget_Score_S2C_Msg,
  SevTargetInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { RewardState } from '#tables/event/RewardState';
import { SevenDayTargetModel } from './SevenDayTargetModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.SEVEN_DAY_TARGET]: SevenDayTargetService;
  }
}

export class SevenDayTargetService extends Service {
  private get model(): SevenDayTargetModel {
    return singleton(SevenDayTargetModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2901, this.sevTargetInfo_S2C);
    this.onReply(2902, this.sevTarget_Score_S2C);
    this.onReply(2903, this.sevTarget_Change_S2C);
    this.onReply(2904, this.sevTarget_Reward_S2C);
  }

  sevTargetInfo_C2S(): void {
    this.send(2901);
  }

  sevTarget_Score_C2S(request: SevTarget_Score_C2S_Msg): void {
    this.ask(2902, request);
  }

  sevTarget_Reward_C2S(request: SevTarget_Reward_C2S_Msg): void {
    this.ask(2904, request);
  }

  private sevTargetInfo_S2C({ data }: NetData<SevTargetInfo_S2C_Msg>): void {
    const { model } = this;
    model.day = data.day ?? 0;
    model.allScore = data.allscore ?? 0;
    model.score = data.score ?? 0;
    model.box = withoutNulls(data.box);
    model.takeTargets(withoutNulls(data.targets));
    if (model.box.length === 0) toggle(ScreenId.SEVEN_DAY_TARGET, -1);
    dispatch(Events.SEVEN_DAY_TARGET_CHANGED);
  }

  private sevTarget_Score_S2C({ data }: NetData<SevTarget_Score_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const box = this.model.box.find(({ id }) => id === data.id);
    if (box) box.state = RewardState.CLAIMED;
    dispatch(Events.SEVEN_DAY_TARGET_CHANGED);
  }

  private sevTarget_Change_S2C({ data }: NetData<SevTarget_Change_S2C_Msg>): void {
    this.model.score = data.score;
    this.setState(data.id, data.state);
  }

  private sevTarget_Reward_S2C({ data }: NetData<SevTarget_Reward_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.setState(data.id, RewardState.CLAIMED);
  }

  private setState(id = 0, state: number): void {
    const target = this.model.targetsDic[id];
    if (target) target.state = state;
    dispatch(Events.SEVEN_DAY_TARGET_CHANGED);
  }
}
