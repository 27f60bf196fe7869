import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  ZeroGift_Buy_C2S_Msg,
  ZeroGift_Buy_S2C_Msg,
  ZeroGiftInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { ZeroGiftModel } from './ZeroGiftModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.ZERO_GIFT]: ZeroGiftService;
  }
}

export class ZeroGiftService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(2891, this.zeroGiftInfo_S2C);
    this.onReply(2892, this.zeroGift_Buy_S2C);
  }

  zeroGiftInfo_C2S(): void {
    this.send(2891);
  }

  zeroGift_Buy_C2S(request: ZeroGift_Buy_C2S_Msg): void {
    this.ask(2892, request);
  }

  private zeroGiftInfo_S2C({ data }: NetData<ZeroGiftInfo_S2C_Msg>): void {
    const { startTime, endTime, gifts = [] } = data;
    Object.assign(singleton(ZeroGiftModel), { startTime, endTime, gifts });
    dispatch(Events.ZERO_GIFT_CHANGED);
  }

  private zeroGift_Buy_S2C({ data }: NetData<ZeroGift_Buy_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const gift = singleton(ZeroGiftModel).gifts.find(({ id }) => id === data.id);
    if (gift) gift.state = 1;
    dispatch(Events.ZERO_GIFT_CHANGED);
  }
}
