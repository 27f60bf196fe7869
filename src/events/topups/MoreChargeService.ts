import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  MoreRechargeGetAward_S2C_Msg,
  MoreRechargeGetInfo_S2C_Msg,
  MoreRechargeMoneyChange_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { RewardState } from '#tables/event/RewardState';
import { showClaimed } from '../frame/rewards';
import { MoreChargeModel } from './MoreChargeModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.MORE_CHARGE]: MoreChargeService;
  }
}

export class MoreChargeService extends Service {
  private get model(): MoreChargeModel {
    return singleton(MoreChargeModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2521, this.moreRechargeGetInfo_S2C);
    this.onReply(2522, this.moreRechargeGetAward_S2C);
    this.onReply(2523, this.moreRechargeMoneyChange_S2C);
  }

  moreRechargeGetInfo_C2S(): void {
    this.send(2521);
  }

  moreRechargeGetAward_C2S(id: number): void {
    this.ask(2522, { id });
  }

  private moreRechargeGetInfo_S2C({ data }: NetData<MoreRechargeGetInfo_S2C_Msg>): void {
    this.model.take(data);
    dispatch(Events.MORE_CHARGE_CHANGED);
  }

  private moreRechargeGetAward_S2C({ data }: NetData<MoreRechargeGetAward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const row = this.model.dataDic[data.id];
    if (row) row.state = RewardState.CLAIMED;
    showClaimed(row?.reward);
    dispatch(Events.MORE_CHARGE_CHANGED);
  }

  private moreRechargeMoneyChange_S2C({ data }: NetData<MoreRechargeMoneyChange_S2C_Msg>): void {
    this.model.paid(data.money);
    // This message arrives even if the event is not running. The change must not be dispatched then, because it would
    // remove the event's icon for good.
    if (this.model.start > 0) dispatch(Events.MORE_CHARGE_CHANGED);
  }
}
