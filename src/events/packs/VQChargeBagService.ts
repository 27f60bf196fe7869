import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  VQChargeBagBuyRet_S2C_Msg,
  VQChargeBagGetInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { showClaimed } from '../frame/rewards';
import { VQChargeBagModel } from './VQChargeBagModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.VQ_CHARGE_BAG]: VQChargeBagService;
  }
}

export class VQChargeBagService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(2958, this.vqChargeBagGetInfo_S2C);
    this.onReply(2959, this.vqChargeBagBuyRet_S2C);
  }

  vqChargeBagGetInfo_C2S(): void {
    this.send(2958);
  }

  private vqChargeBagGetInfo_S2C({ data }: NetData<VQChargeBagGetInfo_S2C_Msg>): void {
    // If there is no bag to sell, the state is that of a bought one, so that the game offers nothing.
    Core.firstOneCharge = data.list?.[0]?.state ?? 1;
    singleton(VQChargeBagModel).take(data.list);
    dispatch(Events.VQ_CHARGE_BAG_CHANGED);
  }

  /** Handles the payment of a bag. */
  private vqChargeBagBuyRet_S2C({ data }: NetData<VQChargeBagBuyRet_S2C_Msg>): void {
    const model = singleton(VQChargeBagModel);
    showClaimed(model.bought(data.id)?.reward);
    Core.firstOneCharge = model.list[0]?.state ?? 1;
    dispatch(Events.VQ_CHARGE_BAG_CHANGED);
  }
}
