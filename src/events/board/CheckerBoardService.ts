import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  CheckerBoard_Play_S2C_Msg,
  CheckerBoard_Reset_S2C_Msg,
  CheckerBoardInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { CheckerBoardProxy } from './CheckerBoardProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.CHECKER_BOARD]: CheckerBoardService;
  }
}

export class CheckerBoardService extends Service {
  private get model(): CheckerBoardProxy {
    return singleton(CheckerBoardProxy);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2831, this.checkerBoardInfo_S2C);
    this.onReply(2832, this.checkerBoard_Play_S2C);
    this.onReply(2833, this.checkerBoard_Reset_S2C);
  }

  checkerBoardInfo_C2S(): void {
    this.send(2831);
  }

  checkerBoard_Play_C2S(): void {
    this.ask(2832);
  }

  checkerBoard_Reset_C2S(): void {
    this.ask(2833);
  }

  private checkerBoardInfo_S2C({ data }: NetData<CheckerBoardInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { resetCost = 0, startTime = 0, endTime = 0, position = 0 } = data;
    const { model } = this;
    Object.assign(model, { resetCost, startTime, endTime, position });
    model.cost = data.cost ?? undefined;
    model.rewards = withoutNulls(data.rewards);
    if (endTime === 0) toggle(ScreenId.CHECKER_BOARD, -1);
    dispatch(Events.CHECKERBOARD_LOADED);
  }

  private checkerBoard_Play_S2C({ data }: NetData<CheckerBoard_Play_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { model } = this;
    model.position = data.position ?? 0;
    model.reward = data.reward ?? undefined;
    model.rewardsGeted = withoutNulls(data.rewards);
    dispatch(Events.CHECKERBOARD_ROLLED);
  }

  private checkerBoard_Reset_S2C({ data }: NetData<CheckerBoard_Reset_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.position = data.position ?? 0;
    dispatch(Events.CHECKERBOARD_RESET);
  }
}
