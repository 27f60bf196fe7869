import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  ChargeBagBuyRet_S2C_Msg,
  ChargeBagGetInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { showClaimed } from '../frame/rewards';
import { ChaozhiGiftModel } from './ChaozhiGiftModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.CHAOZHI_GIFT]: ChaozhiGiftService;
  }
}

export class ChaozhiGiftService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(2761, this.chargeBagGetInfo_S2C);
    this.onReply(2762, this.chargeBagBuyRet_S2C);
  }

  chargeBagGetInfo_C2S(): void {
    this.send(2761);
  }

  private chargeBagGetInfo_S2C({ data }: NetData<ChargeBagGetInfo_S2C_Msg>): void {
    singleton(ChaozhiGiftModel).take(data.list);
    dispatch(Events.CHAOZHI_GIFT_CHANGED);
  }

  /** Handles the payment of a pack. */
  private chargeBagBuyRet_S2C({ data }: NetData<ChargeBagBuyRet_S2C_Msg>): void {
    showClaimed(singleton(ChaozhiGiftModel).bought(data.id)?.reward);
    dispatch(Events.CHAOZHI_GIFT_CHANGED);
  }
}
