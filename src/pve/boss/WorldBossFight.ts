import type { UITextField } from '#engine/ui/UITextField';
import { Global } from '#framework/clock/Global';
import { getProxySync, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { areTipsShown } from '#framework/tips/SystemTips';
import type { AlertParams } from '#framework/upperLayers';
import { bossSettings } from '#tables/boss/bossSettings';
import type { TimebossCfg } from '#tables/boss/TimebossCfg';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import { hideAlert, showAlert } from '#ui/alert/alert';
import type { Fight } from '#ui/instance/Fight';
import { Fights } from '#ui/instance/Fights';
import { queueOverlay } from '#world/overlayQueue';
import { BossProxy } from './BossProxy';

const Text = { WON: 2656, TIME_IS_UP: 2657 } as const;
const LEAVE_MS = 2000;
/** Seconds for which the map stays open after a victory. */
const STAY_SECONDS = 10;

/** Fight against the world boss, which is open at certain hours. */
export class WorldBossFight implements Fight {
  readonly mapType = MapType.WORLD_BOSS;
  readonly hasChest = true;
  readonly panels = [ScreenId.BOSS_DAMAGE_2];
  private isOver = false;
  private isWon = false;
  /** Message about the end of the fight. When it closes, the hero returns to its field. */
  private alert: AlertParams | undefined;

  constructor(private readonly overTimer: number) {}

  begin(): void {
    singleton(Fights).showPanel(ScreenId.BOSS_DAMAGE_2, this);
  }

  end(): void {
    this.isOver = true;
    Global.clearCallLater(this.leave, this);
    if (this.alert) hideAlert(this.alert);
  }

  /** Leaves the fight. The hero then has to wait for some time before it can return. */
  exit(byButton?: 1): void {
    const leave = () => {
      this.leave();
      singleton(BossProxy).worldBossTimer = DateUtils.serverTime + bossSettings.coolingMs;
    };
    const seconds = bossSettings.coolingMs / 1000;
    const message = `离开后需等待${seconds}秒才能再次挑战，是否离开？`;
    if (byButton && !this.isWon) singleton(Fights).askInFight(message, leave);
    else leave();
  }

  private leave(): void {
    getProxySync(ServiceId.WORLD_BOSS)?.worldBossExit_C2S();
  }

  offerRevival(): TimebossCfg {
    return $DD.Timeboss[1]!;
  }

  revive(yb: boolean): void {
    getProxySync(ServiceId.WORLD_BOSS)?.worldBossRoleRevive_C2S(yb);
  }

  /** Updates the countdown, which is the same for all players. */
  fubenTick(label: UITextField): boolean {
    const left = this.overTimer - DateUtils.serverTime;
    if (left > 0) {
      label.text = formatCountDownTime(left);
      getProxySync(ServiceId.WORLD_BOSS)?.worldBossRoleDamage_C2S();
      return true;
    }
    this.tell(Text.TIME_IS_UP);
    Global.callLater(this.leave, LEAVE_MS, this);
    return false;
  }

  /**
   * Announces the victory over the world boss, but only after the messages about rewards have disappeared, because the
   * announcement would cover them. Closes the offer to revive the hero.
   */
  tellVictory(): void {
    this.isWon = true;
    toggle(ScreenId.REVIVE_2, -1);
    const tell = () => {
      if (!this.isOver) this.tell(Text.WON, STAY_SECONDS);
    };
    queueOverlay(tell, () => !areTipsShown());
  }

  private tell(text: number, timer = 0): void {
    const message = CodeUtil.getMsg(text);
    this.alert = { message, showNo: false, timer, callback: this.leave, thisObj: this };
    showAlert(this.alert);
  }
}
