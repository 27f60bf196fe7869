import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { ZeroBagBuy_S2C_Msg, ZeroBagInfo_S2C_Msg } from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { showClaimed } from '../frame/rewards';
import { VitalityGiftModel } from './VitalityGiftModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.ZERO_BAG]: ZeroBagService;
  }
}

export class ZeroBagService extends Service {
  private get model(): VitalityGiftModel {
    return singleton(VitalityGiftModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2851, this.zeroBagInfo_S2C);
    this.onReply(2852, this.zeroBagBuy_S2C);
  }

  zeroBagInfo_C2S(): void {
    this.send(2851);
  }

  zeroBagBuy_C2S(actId: number): void {
    this.ask(2852, { actId });
  }

  private zeroBagInfo_S2C({ data }: NetData<ZeroBagInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { endTime = 0, rewardList = [] } = data;
    this.model.endTime = endTime;
    if (endTime > 0) {
      const { actId = 0, activity = 0, cost = 0, tip = '', reward = [] } = data;
      Object.assign(this.model, { rewardList, actId, activity, cost, tip, reward });
    }
    dispatch(Events.VITALITY_GIFT_CHANGED);
  }

  private zeroBagBuy_S2C({ data }: NetData<ZeroBagBuy_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.rewardList = data.rewardList ?? [];
    showClaimed(this.model.reward);
    dispatch(Events.VITALITY_GIFT_CHANGED);
  }
}
