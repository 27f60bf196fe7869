import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  WorldBossChallenge_S2C_Msg,
  WorldBossInfo_S2C_Msg,
  WorldBossRoleDamage_S2C_Msg,
  WorldBossRoleRevive_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { Fights } from '#ui/instance/Fights';
import { BossProxy } from './BossProxy';
import { WorldBossFight } from './WorldBossFight';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.WORLD_BOSS]: WorldBossService;
  }
}

/** Messages of the world boss. */
export class WorldBossService extends Service {
  private get bosses(): BossProxy {
    return singleton(BossProxy);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2021, this.worldBossChallenge_S2C);
    this.onReply(2022, this.tellRefusal);
    this.onReply(2023, this.worldBossRoleDamage_S2C);
    this.onReply(2024, this.worldBossRoleRevive_S2C);
    this.onReply(2025, this.worldBossResult_S2C);
    this.onReply(2026, this.worldBossInfo_S2C);
  }

  worldBossChallenge_C2S(fubenID: number): void {
    this.ask(2021, { fubenID });
  }

  worldBossExit_C2S(): void {
    this.send(2022);
  }

  worldBossRoleDamage_C2S(): void {
    this.send(2023);
  }

  worldBossRoleRevive_C2S(yb: boolean): void {
    this.send(2024, { yb });
  }

  worldBossInfo_C2S(fubenId: number): void {
    this.send(2026, { fubenId });
  }

  private worldBossChallenge_S2C({ data }: NetData<WorldBossChallenge_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    singleton(Fights).enter(new WorldBossFight(data.overtimer));
  }

  private worldBossRoleDamage_S2C({ data }: NetData<WorldBossRoleDamage_S2C_Msg>): void {
    const { playerList = [], damageList = [] } = data;
    Object.assign(this.bosses, { playerList, damageList });
    dispatch(Events.WORLD_BOSS_DAMAGE_CHANGED);
  }

  private worldBossRoleRevive_S2C({ data }: NetData<WorldBossRoleRevive_S2C_Msg>): void {
    if (this.checkSuccess(data)) toggle(ScreenId.REVIVE_2, -1);
  }

  private worldBossResult_S2C(): void {
    singleton(Fights).find(WorldBossFight)?.tellVictory();
  }

  private worldBossInfo_S2C({ data }: NetData<WorldBossInfo_S2C_Msg>): void {
    this.bosses.worldBossIsLive = data.isLive ?? false;
  }
}
