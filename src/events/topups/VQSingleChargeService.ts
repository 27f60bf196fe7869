import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { VQSingleChargeGetInfo_S2C_Msg } from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { VQSingleChargeModel } from './VQSingleChargeModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.VQ_SINGLE_CHARGE]: VQSingleChargeService;
  }
}

export class VQSingleChargeService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(2960, this.vQSingleChargeGetInfo_S2C);
    this.onReply(2961, this.tellRefusal);
    this.onReply(2962, this.vQSingleChargeGetInfo_C2S);
  }

  vQSingleChargeGetInfo_C2S(): void {
    // 0 allows several requests in quick succession, because every purchase changes the list.
    this.send(2960, null, 0);
  }

  vQSingleChargeGetAward_C2S(id: string): void {
    this.ask(2961, { id });
  }

  private vQSingleChargeGetInfo_S2C({ data }: NetData<VQSingleChargeGetInfo_S2C_Msg>): void {
    singleton(VQSingleChargeModel).take(data.list);
    dispatch(Events.VQ_SINGLE_CHARGE_CHANGED);
  }
}
