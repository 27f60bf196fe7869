import { Events } from '#framework/core/Events';
import { dispatch, mediatorExec, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  WorldBossChallenge_S2C_Msg,
  WorldBossExit_S2C_Msg,
  WorldBossInfo_S2C_Msg,
  WorldBossResult_S2C_Msg,
  WorldBossRoleDamage_S2C_Msg,
  WorldBossRoleRevive_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { areTipsShown } from '#framework/tips/SystemTips';
import { MapType } from '#tables/map/MapType';
import { hideAlert, showAlert } from '#ui/alert/alert';
import { showOverlay, whenMapIsLeft, whenOnMap } from '#ui/instance/instanceScreens';
import { MapManager } from '#world/map/MapManager';
import { showInTurn } from '#world/turns';
import { BossProxy } from './BossProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.WORLD_BOSS]: WorldBossService;
  }
}

const WON = 2656;

/** The boss that the whole world fights at certain hours. */
export class WorldBossService extends Service {
  private get bosses(): BossProxy {
    return singleton(BossProxy);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2021, this.worldBossChallenge_S2C);
    this.onReply(2022, this.worldBossExit_S2C);
    this.onReply(2023, this.worldBossRoleDamage_S2C);
    this.onReply(2024, this.worldBossRoleRevive_S2C);
    this.onReply(2025, this.worldBossResult_S2C);
    this.onReply(2026, this.worldBossInfo_S2C);
  }

  worldBossChallenge_C2S(fubenID: number): void {
    this.send(2021, { fubenID });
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
    const { bosses } = this;
    bosses.worldBossOverTimer = data.overtimer;
    whenOnMap(MapType.WORLD_BOSS, () => {
      showOverlay(bosses);
      mediatorExec(ScreenId.BOSS_DAMAGE_2, false, 'showData', true, bosses);
      whenMapIsLeft(hidePanels);
    });
  }

  private worldBossExit_S2C({ data }: NetData<WorldBossExit_S2C_Msg>): void {
    if (this.checkSuccess(data)) hidePanels();
  }

  private worldBossRoleDamage_S2C({ data }: NetData<WorldBossRoleDamage_S2C_Msg>): void {
    const { playerList = [], damageList = [] } = data;
    Object.assign(this.bosses, { playerList, damageList });
    dispatch(Events.WORLD_BOSS_DAMAGE_CHANGED);
  }

  private worldBossRoleRevive_S2C({ data }: NetData<WorldBossRoleRevive_S2C_Msg>): void {
    if (this.checkSuccess(data)) toggle(ScreenId.REVIVE_2, -1);
  }

  /** First the player reads what the hero has won, which the alert would cover. */
  private worldBossResult_S2C(_: NetData<WorldBossResult_S2C_Msg>): void {
    const message = CodeUtil.getMsg(WON);
    const tell = () => {
      if (MapManager.mapType !== MapType.WORLD_BOSS) return;
      showAlert({ message, showNo: false, callback: () => this.worldBossExit_C2S() });
    };
    showInTurn(tell, () => !areTipsShown());
  }

  private worldBossInfo_S2C({ data }: NetData<WorldBossInfo_S2C_Msg>): void {
    this.bosses.worldBossIsLive = data.isLive ?? false;
  }
}

function hidePanels(): void {
  hideAlert();
  toggle(ScreenId.BOSS_DAMAGE_2, -1);
}
