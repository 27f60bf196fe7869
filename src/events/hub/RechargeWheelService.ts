import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  RechargeWheelGetInfo_S2C_Msg,
  RechargeWheelGetReward_S2C_Msg,
  RechargeWheelUpdate_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { AllActivityModel } from './AllActivityModel';
import { WHEEL } from './tabTypes';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.RECHARGE_WHEEL]: RechargeWheelService;
  }
}

/** Messages of the lucky wheel, whose spins are earned with claimed event rewards and top-ups. */
export class RechargeWheelService extends Service {
  private get model(): AllActivityModel {
    return singleton(AllActivityModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2791, this.rechargeWheelGetInfo_S2C);
    this.onReply(2792, this.rechargeWheelGetReward_S2C);
    this.onReply(2793, this.rechargeWheelUpdate_S2C);
  }

  rechargeWheelGetInfo_C2S(): void {
    this.send(2791);
  }

  rechargeWheelGetReward_C2S(): void {
    this.ask(2792);
  }

  private rechargeWheelGetInfo_S2C({ data }: NetData<RechargeWheelGetInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { wheelitem, type = 0, money = 0, explain = '' } = data;
    const { availableCount = 0, rechargeMoney = 0 } = data;
    Object.assign(this.model, { wheelitem, availableCount, rechargeMoney, curTitle: wheelitem });
    Object.assign(this.model, { wheelType: type, wheelMoney: money, wheelExplain: explain });
    dispatch(Events.RECHARGE_WHEEL_LOADED);
  }

  private rechargeWheelGetReward_S2C({ data }: NetData<RechargeWheelGetReward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.wheelReward = data.reward;
    this.setSpins(data.availableCount);
    dispatch(Events.RECHARGE_WHEEL_DRAWN);
  }

  private rechargeWheelUpdate_S2C({ data }: NetData<RechargeWheelUpdate_S2C_Msg>): void {
    this.model.rechargeMoney = data.rechargeMoney;
    this.setSpins(data.availableCount);
    dispatch(Events.ALL_ACTIVITY_RECHARGE_CHANGED);
  }

  private setSpins(count = 0): void {
    this.model.availableCount = count;
    this.model.light(WHEEL, Number(count > 0));
  }
}
