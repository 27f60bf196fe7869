import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import type { Service } from '#framework/core/Service';
import { singleton } from '#framework/core/singleton';
import type {
  VipBossChallenge_S2C_Msg,
  VipBossExit_S2C_Msg,
  VipBossGetInfo_S2C_Msg,
  VipBossResult_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { MapType } from '#tables/map/MapType';
import { whenOnMap } from '#ui/instance/instanceScreens';
import { BossProxy } from './BossProxy';

const ARRIVAL_MS = 500;

/** Adds the messages of VIP bosses to the service of the VIP levels, through whose id they are asked for. */
export const withVipBosses = (Base: typeof Service) =>
  class VipBossService extends Base {
    private get bosses(): BossProxy {
      return singleton(BossProxy);
    }

    override onRegister(): void {
      super.onRegister();
      this.onReply(1814, this.vipBossGetInfo_S2C);
      this.onReply(1815, this.vipBossChallenge_S2C);
      this.onReply(1816, this.vipBossResult_S2C);
      this.onReply(1817, this.vipBossExit_S2C);
    }

    vipBossGetInfo_C2S(): void {
      this.send(1814);
    }

    vipBossChallenge_C2S(id: number): void {
      this.send(1815, { id });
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
      const { bosses } = this;
      bosses.personalBossBloodData = [];
      whenOnMap(MapType.VIP_BOSS, () => bosses.enterScene(), ARRIVAL_MS);
    }

    private vipBossResult_S2C({ data }: NetData<VipBossResult_S2C_Msg>): void {
      const { bosses } = this;
      if (data.win) this.setTimes(bosses.vipBossTimes + 1);
      bosses.showResult(data.win, data.items);
    }

    private vipBossExit_S2C({ data }: NetData<VipBossExit_S2C_Msg>): void {
      if (this.checkSuccess(data)) this.bosses.leaveScene();
    }
  };
