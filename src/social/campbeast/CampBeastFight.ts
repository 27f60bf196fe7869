import type { UITextField } from '#engine/ui/UITextField';
import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { MapType } from '#tables/map/MapType';
import type { Fight } from '#ui/instance/Fight';
import { Fights } from '#ui/instance/Fights';
import { CampCallBossModel } from './CampCallBossModel';

/** The fight of all members of a camp against their beast. */
export class CampBeastFight implements Fight {
  readonly mapType = MapType.CAMP_BOSS;
  readonly delay = 500;
  readonly panels = [ScreenId.BOSS_DAMAGE_2, ScreenId.IN_CAMP_CALL_BOSS, ScreenId.CAMP_BUFFER];
  /** Number of the hero's revivals. Each one takes longer than the last. */
  reviviedCount = 0;

  begin(): void {
    singleton(Fights).showPanel(ScreenId.BOSS_DAMAGE_2, this);
    singleton(Fights).showPanel(ScreenId.IN_CAMP_CALL_BOSS);
  }

  exit(): void {
    getProxySync(ServiceId.TRIBE_CALL_BOSS)?.tribeCallBossExit_C2S();
  }

  /** Starts the countdown to the hero's revival. The server sends its length in milliseconds. */
  hasDied(ms: number): void {
    const { cost, revivecd } = singleton(CampCallBossModel).curBoss;
    const [, more = 0] = revivecd.map(Number);
    singleton(Fights).showRevival(ms / 1000 + more * this.reviviedCount, cost);
  }

  revive(yb: boolean): void {
    getProxySync(ServiceId.TRIBE_CALL_BOSS)?.tribeCallBossRoleRevive_C2S({ yb });
  }

  fubenTick(label: UITextField): boolean {
    const left = singleton(CampCallBossModel).worldBossOverTimer - DateUtils.serverTime;
    label.text = formatCountDownTime(left);
    if (left > 0) getProxySync(ServiceId.TRIBE_CALL_BOSS)?.tribeCallBossRoleDamage_C2S();
    return left > 0;
  }
}
