import { itemTexture } from '#engine/ui/itemTextures';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showGetRewards } from '#framework/modules/popups';
import type {
  ChargeStateUpdate_S2C_Msg,
  GetChargeData_S2C_Msg,
  GetFirstChargeState_S2C_Msg,
  ReChargeResult_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { Currency } from '#tables/items/Currency';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { GongNengDB } from '#tables/screens/GongNengDB';
import { showGoods } from '#ui/items/showGoods';
import { RainEffect } from '#world/map/RainEffect';
import { firstCharge } from './firstCharge';
import { RecharegeProxy } from './RecharegeProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.FIRST_CHARGE]: FirstChargeService;
  }
}

const DONE = 1;

export class FirstChargeService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(1651, this.getFirstChargeState_S2C);
    this.onReply(1652, this.chargeStateUpdate_S2C);
    this.onReply(1653, this.getChargeData_S2C);
    this.onReply(1654, this.reChargeResult_S2C);
  }

  getFirstChargeState_C2S(): void {
    this.send(1651);
  }

  getChargeData_C2S(): void {
    this.send(1653);
  }

  private getFirstChargeState_S2C({ data }: NetData<GetFirstChargeState_S2C_Msg>): void {
    this.setState(data.chargeState);
  }

  private chargeStateUpdate_S2C({ data }: NetData<ChargeStateUpdate_S2C_Msg>): void {
    showGoods(firstCharge()?.item ?? []);
    this.setState(data.chargeState);
  }

  private setState(state: number): void {
    Core.firstChargeState = state;
    const icon = singleton(GongNengDB).getMenuIconbyID(ScreenId.FIRST_CHARGE);
    if (icon) icon.state = state ? 0 : 1;
    dispatch(Events.FIRST_CHARGE_STATE_CHANGED);
    if (state === DONE) toggle(ScreenId.FIRST_CHARGE, -1);
  }

  private getChargeData_S2C({ data }: NetData<GetChargeData_S2C_Msg>): void {
    singleton(RecharegeProxy).chargeId = data.chargeId ?? [];
    dispatch(Events.CHARGE_DATA_CHANGED);
  }

  private reChargeResult_S2C({ data }: NetData<ReChargeResult_S2C_Msg>): void {
    const ingot = itemTexture(`ui://libbasic/${Currency.DIAMOND}`);
    if (ingot) RainEffect.play(ingot);
    if (Core.firstChargeState === 0) showRebate(data.rmb);
    this.getChargeData_C2S();
  }
}

/** Shows the rebate that the offer of the first top-up gives for this price, or 0 if there is none. */
function showRebate(paid: number): void {
  const [, bonus = 0, more = 0] = firstCharge()?.rebate.find(([rmb]) => rmb === paid) ?? [];
  showGetRewards([singleton(GoodsConfigParse).getItemVOByArr([Currency.DIAMOND, bonus + more])]);
}
