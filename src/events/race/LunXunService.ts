import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  GetAward_S2C_Msg,
  GetInfo_S2C_Msg,
  ScoreChange_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { showClaimed } from '../frame/rewards';
import { LunXunModel } from './LunXunModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.LUN_XUN]: LunXunService;
  }
}

export class LunXunService extends Service {
  private get model(): LunXunModel {
    return singleton(LunXunModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2661, this.getInfo_S2C);
    this.onReply(2662, this.scoreChange_S2C);
    this.onReply(2663, this.getAward_S2C);
  }

  getInfo_C2S(): void {
    this.send(2661);
  }

  getAward_C2S(): void {
    this.ask(2663);
  }

  private getInfo_S2C({ data }: NetData<GetInfo_S2C_Msg>): void {
    const { model } = this;
    model.endTime = data.endTime ?? 0;
    if (model.endTime === 0) toggle(ScreenId.LUN_XUN, -1);
    else {
      const { bg = '', targets, myRank = 0, limitmsg = '', rule = '' } = data;
      const { label = '', nextlabel = '', sorce = 0, sorce2 } = data;
      Object.assign(model, { bg, myRank, limitmsg, rule, label, nextlabel });
      model.advance = withoutNulls(data.advance);
      model.targets = targets ?? undefined;
      model.sorce = sorce2 || sorce;
    }
    dispatch(Events.LUNXUN_LOADED);
  }

  private scoreChange_S2C({ data }: NetData<ScoreChange_S2C_Msg>): void {
    this.model.sorce = data.score;
    dispatch(Events.LUNXUN_SCORE_CHANGED);
  }

  private getAward_S2C({ data }: NetData<GetAward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    showClaimed(this.model.targets?.reward);
    this.model.targets = data.target ?? undefined;
    dispatch(Events.LUNXUN_SCORE_CHANGED);
  }
}
