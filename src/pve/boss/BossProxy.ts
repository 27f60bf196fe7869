import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { EntryDTO5, EntryDTO6 } from '#framework/net/messages.generated';
import { DateUtils } from '#framework/time/DateUtils';
import { upperLayers } from '#framework/upperLayers';
import { BossDB } from '#tables/boss/BossDB';
import { bossSettings } from '#tables/boss/bossSettings';
import type { MultiplayerCfg } from '#tables/boss/MultiplayerCfg';
import type { PersonalBOSSCfg } from '#tables/boss/PersonalBOSSCfg';
import { nextBoundary } from '#tables/boss/worldBossTimes';
import { $DD } from '#tables/DD';
import { isReached } from '#tables/isReached';

/** Only this many personal bosses can cause a red dot: the strongest ones that the hero's level allows */
const WORTH_A_DOT = 3;
/** State of all bosses. */
export class BossProxy {
  // ---- personal bosses

  /** Number of victories today, by boss id. */
  readonly personalBossInfos: Partial<Record<number, number>> = {};
  passedIds: readonly number[] = [];
  /** Id of the last personal boss that the hero has fought. */
  personalBossID = 0;

  // ---- shared bosses, which several players fight together

  times = 0;
  /** Time when the hero regains an attempt at shared bosses, or 0. */
  recoveryTime = 0;
  /** Number of attempts at shared bosses that the hero has regained today. `maxCount` is the daily maximum. */
  replyCount = 0;
  maxCount = 0;
  /** Whether the hero has never fought a shared boss. */
  isFirstMultiBoss = false;
  /**
   * Shared bosses by id. `value` is the time of respawning, or 0 while the boss is alive. `value2` is the camp that
   * killed it last.
   */
  readonly multiBossInfos: Partial<Record<number, EntryDTO5>> = {};
  /** Id of the shared boss that is selected on the screen. */
  multiBossID = 0;
  /** Time until which the hero can't return to a shared boss that it has left, by boss id. */
  readonly coolingTime: Partial<Record<number, number>> = {};
  /**
   * Id of the player who owns the shared boss and gets extra rewards for its death: the first attacker, until this
   * player dies or leaves.
   */
  belongID = 0;
  belongName = '';
  belongCamp = '';
  /** Time until which the hero's camp can't be called to a boss again, by boss id. */
  readonly zhaohuanTimer: Partial<Record<number, number>> = {};
  /** Whether the main screen shows that a boss is available. */
  isShowBossTips = false;

  // ---- damage to shared bosses

  /** Players with their damage to the shared boss. `damageList` contains the damage of each camp. */
  playerList: readonly EntryDTO5[] = [];
  damageList: readonly EntryDTO6[] = [];

  // ---- the world boss

  /** Time until which the hero can't return to the world boss. */
  worldBossTimer = 0;
  worldBossIsOpen = false;
  worldBossIsLive = false;

  // ---- VIP bosses

  vipBossID = 0;
  /** Number of VIP bosses that the hero has killed today. */
  vipBossTimes = 0;

  init(): void {
    timerUtil.add(1000, this.tick, this);
  }

  /** Returns the time when the world boss closes if it is open now, and otherwise the time when it opens next. */
  getNextTime(bossTime: readonly (readonly [number, number])[]): number {
    const length = 1000 * $DD.Timeboss[1]!.mapTime;
    const { time, isOpen } = nextBoundary(DateUtils.serverTime, bossTime, length);
    this.worldBossIsOpen = isOpen;
    return time;
  }

  /** Updates respawned bosses and regained attempts once a second. */
  tick(): void {
    const now = DateUtils.serverTime;
    const { recoveryTime, maxCount, replyCount } = this;
    if (recoveryTime > 0 && now >= recoveryTime && maxCount > replyCount) {
      getProxySync(ServiceId.BOSS)?.multiBossGetInfo_C2S();
    }
    let isAnyAlive = false;
    for (const id in this.multiBossInfos) {
      const info = this.multiBossInfos[id]!;
      if ((info.value ?? 0) > now) continue;
      info.value = 0;
      isAnyAlive = true;
    }
    if (isAnyAlive) this.getMultiBossSteak();
  }

  // ---- red dots

  personalTriesLeft({ id, times }: PersonalBOSSCfg): number {
    return times - (this.personalBossInfos[id] ?? 0);
  }

  getPersonalBossSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.BOSS)) return false;
    return singleton(BossDB)
      .personalBossList.filter((boss) => isReached(boss.lv, boss.rebirth))
      .slice(-WORTH_A_DOT)
      .some((boss) => this.personalTriesLeft(boss) > 0);
  }

  /** Returns whether a shared boss is available, and updates the hint on the main screen. */
  getMultiBossSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.BOSS, 1)) return false;
    let highest: MultiplayerCfg | undefined;
    let isDue = false;
    for (const id in this.multiBossInfos) {
      const boss = $DD.Multiplayer[id];
      if (!boss || !isReached(boss.level, boss.rebirth)) continue;
      highest = boss;
      isDue ||= this.isAlive(boss.id) && this.times > 0;
    }
    const waits = highest !== undefined && this.isAlive(highest.id) && this.times > 0;
    this.isShowBossTips = waits && !this.isFirstMultiBoss;
    const rebirth = this.isShowBossTips ? highest!.rebirth : 0;
    dispatch(Events.MULTI_BOSS_TIP_CHANGED, [this.isShowBossTips, rebirth]);
    return isDue;
  }

  private isAlive(id: number): boolean {
    return (this.multiBossInfos[id]?.value ?? 0) <= 0;
  }

  getVipBossSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.BOSS, 3)) return false;
    if (this.vipBossTimes >= bossSettings.vipTries) return false;
    return singleton(BossDB).vipBossList.some(({ vipLevel }) => Core.hero!.vipLevel >= vipLevel);
  }
}
