import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  TimeLimitBag_Buy_C2S_Msg,
  TimeLimitBag_Buy_S2C_Msg,
  TimeLimitBag_Start_C2S_Msg,
  TimeLimitBagInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { showClaimed } from '../frame/rewards';
import { TimeLimitBagProxy } from './TimeLimitBagProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.TIME_LIMIT_BAG]: TimeLimitBagService;
  }
}

export class TimeLimitBagService extends Service {
  private get bags(): TimeLimitBagProxy {
    return singleton(TimeLimitBagProxy);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2811, this.timeLimitBagInfo_S2C);
    this.onReply(2812, this.timeLimitBag_Buy_S2C);
    // The reply to `timeLimitBag_Start_C2S` needs no handling, because the client has already started the offer.
    this.onReply(2813, () => {});
  }

  timeLimitBagInfo_C2S(): void {
    this.send(2811);
  }

  timeLimitBag_Buy_C2S(request: TimeLimitBag_Buy_C2S_Msg): void {
    this.ask(2812, request);
  }

  /** Tells the server that the player has seen the bag, which starts the time of the offer. */
  timeLimitBag_Start_C2S(request: TimeLimitBag_Start_C2S_Msg): void {
    this.send(2813, request);
  }

  private timeLimitBagInfo_S2C({ data }: NetData<TimeLimitBagInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.bags.timeLimitBagDTO = withoutNulls(data.timeLimitBagDTO);
    this.bags.checkCurTimeLimitBag();
    dispatch(Events.TIME_LIMIT_BAGS_CHANGED);
  }

  private timeLimitBag_Buy_S2C({ data }: NetData<TimeLimitBag_Buy_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const bag = this.bags.find(data.id);
    if (bag) {
      bag.boughtCount = data.boughtCount ?? 0;
      showClaimed(bag.rewards);
      if (bag.boughtCount >= bag.buyNumber) {
        this.bags.checkCurTimeLimitBag();
        toggle(ScreenId.TIMELIMITBAG, -1);
      }
    }
    dispatch(Events.TIME_LIMIT_BAGS_CHANGED);
  }
}
