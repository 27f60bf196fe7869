import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import type { Service } from '#framework/core/Service';
import { singleton } from '#framework/core/singleton';
import type {
  VipBossChallenge_S2C_Msg,
  VipBossGetInfo_S2C_Msg,
  VipBossResult_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { Fights } from '#ui/instance/Fights';
import { BossProxy } from './BossProxy';
import { VipBossFight } from './VipBossFight';

/** Adds the messages of VIP bosses to the service of the VIP levels, under whose id other code requests them. */
export const withVipBosses = (Base: typeof Service) =>
  class VipBossService extends Base {
    /**
     * Id of the VIP boss that the hero has asked to fight. Stored here, because the server's reply doesn't contain it.
     */
    private askedFor = 0;

    private get bosses(): BossProxy {
      return singleton(BossProxy);
    }

    override onRegister(): void {
      super.onRegister();
      this.onReply(1814, this.vipBossGetInfo_S2C);
      this.onReply(1815, this.vipBossChallenge_S2C);
      this.onReply(1816, this.vipBossResult_S2C);
      this.onReply(1817, this.tellRefusal);
    }

    vipBossGetInfo_C2S(): void {
      this.send(1814);
    }

    vipBossChallenge_C2S(id: number): void {
      this.askedFor = id;
      this.ask(1815, { id });
    }

    vipBossExit_C2S(): void {
      this.send(1817);
    }

    private vipBossGetInfo_S2C({ data }: NetData<VipBossGetInfo_S2C_Msg>): void {
      this.setTimes(data.times ?? 0);
    }

    private setTimes(times: number): void {
      this.bosses.vipBossTimes = times;
      dispatch(Events.VIP_BOSS_TIMES_CHANGED);
    }

    private vipBossChallenge_S2C({ data }: NetData<VipBossChallenge_S2C_Msg>): void {
      if (!this.checkSuccess(data)) return;
      singleton(Fights).enter(new VipBossFight($DD.VipBoss[this.askedFor]));
    }

    private vipBossResult_S2C({ data }: NetData<VipBossResult_S2C_Msg>): void {
      if (data.win) this.setTimes(this.bosses.vipBossTimes + 1);
      const rewards = singleton(GoodsConfigParse).getItemsByItemDTOs(data.items);
      singleton(Fights).showResult(data.win ?? false, rewards);
    }
  };
