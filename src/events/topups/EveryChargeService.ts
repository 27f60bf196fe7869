import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  RechargeDailyGetAward_S2C_Msg,
  RechargeDailyGetInfo_S2C_Msg,
  RechargeDailyRecharge_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { showClaimed } from '../frame/rewards';
import { EveryChargeModel } from './EveryChargeModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.EVERY_CHARGE]: EveryChargeService;
  }
}

export class EveryChargeService extends Service {
  private get model(): EveryChargeModel {
    return singleton(EveryChargeModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2511, this.rechargeDailyGetInfo_S2C);
    this.onReply(2512, this.rechargeDailyGetAward_S2C);
    this.onReply(2513, this.rechargeDailyRecharge_S2C);
  }

  rechargeDailyGetInfo_C2S(): void {
    this.send(2511);
  }

  rechargeDailyGetAward_C2S(): void {
    this.ask(2512);
  }

  private rechargeDailyGetInfo_S2C({ data }: NetData<RechargeDailyGetInfo_S2C_Msg>): void {
    this.model.state = data.state;
    this.model.config = data.config;
    dispatch(Events.EVERY_CHARGE_LOADED);
  }

  private rechargeDailyGetAward_S2C({ data }: NetData<RechargeDailyGetAward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    showClaimed(this.model.config?.reward);
    toggle(ScreenId.EVERY_CHARGE, -1);
    this.setState(data.state);
  }

  private rechargeDailyRecharge_S2C({ data }: NetData<RechargeDailyRecharge_S2C_Msg>): void {
    this.setState(data.state);
  }

  private setState(state: number): void {
    this.model.state = state;
    dispatch(Events.EVERY_CHARGE_CHANGED);
  }
}
