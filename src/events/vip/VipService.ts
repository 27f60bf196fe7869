import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  GetVipInfo_S2C_Msg,
  GetVipLevelReward_S2C_Msg,
  PushVipChange_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withVipBosses } from '#pve/boss/withVipBosses';
import { $DD } from '#tables/DD';
import { showGoods } from '#ui/items/showGoods';
import { VipProxy } from './VipProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.VIP]: VipService;
  }
}

export class VipService extends withVipBosses(Service) {
  override onRegister(): void {
    super.onRegister();
    this.onReply(1811, this.getVipInfo_S2C);
    this.onReply(1812, this.getVipLevelReward_S2C);
    this.onReply(1813, this.pushVipChange_S2C);
  }

  getVipInfo_C2S(): void {
    this.send(1811);
  }

  getVipLevelReward_C2S(vipLevel: number): void {
    this.ask(1812, { vipLevel });
  }

  private getVipInfo_S2C({ data }: NetData<GetVipInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { level = 0, exp = 0, vipLevelReward } = data;
    if (vipLevelReward) singleton(VipProxy).vipLevelReward = vipLevelReward;
    this.setLevel(level, exp);
  }

  private pushVipChange_S2C({ data }: NetData<PushVipChange_S2C_Msg>): void {
    this.setLevel(data.vipLevel, data.exp);
  }

  private setLevel(level: number, exp: number): void {
    Core.hero!.vipLevel = level;
    singleton(VipProxy).vipExp = exp;
    dispatch(Events.VIP_CHANGED);
  }

  private getVipLevelReward_S2C({ data }: NetData<GetVipLevelReward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { vipLevel = 0 } = data;
    const proxy = singleton(VipProxy);
    proxy.vipLevelReward = [...proxy.vipLevelReward, vipLevel];
    showGoods($DD.VIP[vipLevel]?.vipitem ?? []);
    dispatch(Events.VIP_LEVEL_GIFT_CLAIMED);
  }
}
