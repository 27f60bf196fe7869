import type { UITextField } from '#engine/ui/UITextField';
import { Global } from '#framework/clock/Global';
import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { bossSettings } from '#tables/boss/bossSettings';
import { nextBoundary } from '#tables/boss/worldBossTimes';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import { showAlert } from '#ui/alert/alert';
import type { InstanceController } from '#ui/instance/InstanceController';
import { showRevivePanel } from '#world/combat/revive';
import { MapManager } from '#world/map/MapManager';

const TIME_IS_UP = 2657;
const LEAVE_MS = 2000;

/** What is known of the boss that the whole world fights at certain hours, and the fight with it. */
export class WorldBossFight implements InstanceController {
  worldBossOverTimer = 0;
  /** Until when the hero may not go back. */
  worldBossTimer = 0;
  worldBossIsOpen = false;
  worldBossIsLive = false;

  exit(): void {
    if (MapManager.mapType !== MapType.WORLD_BOSS) return;
    getProxySync(ServiceId.WORLD_BOSS)?.worldBossExit_C2S();
    this.worldBossTimer = DateUtils.serverTime + bossSettings.coolingMs;
  }

  revive(yb: boolean): void {
    if (MapManager.mapType === MapType.WORLD_BOSS) {
      getProxySync(ServiceId.WORLD_BOSS)?.worldBossRoleRevive_C2S(yb);
    }
  }

  /** The hero has fallen. */
  offerRevive(): void {
    const { revivecd, cost } = $DD.Timeboss[1]!;
    showRevivePanel(this, ScreenId.REVIVE_2, revivecd, cost);
  }

  /** The time runs out for all. */
  fubenTick(label: UITextField): boolean {
    const left = this.worldBossOverTimer - DateUtils.serverTime;
    if (left > 0) {
      label.text = formatCountDownTime(left);
      getProxySync(ServiceId.WORLD_BOSS)?.worldBossRoleDamage_C2S();
      return true;
    }
    const message = CodeUtil.getMsg(TIME_IS_UP);
    showAlert({ message, showNo: false, callback: leave });
    Global.callLater(leave, LEAVE_MS);
    return false;
  }

  /** When the present opening ends, or else the next one begins. */
  getNextTime(bossTime: readonly (readonly [number, number])[]): number {
    const length = 1000 * $DD.Timeboss[1]!.mapTime;
    const { time, isOpen } = nextBoundary(DateUtils.serverTime, bossTime, length);
    this.worldBossIsOpen = isOpen;
    return time;
  }
}

/** The hero may have gone by itself. */
function leave(): void {
  if (MapManager.mapType === MapType.WORLD_BOSS)
    getProxySync(ServiceId.WORLD_BOSS)?.worldBossExit_C2S();
}
