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

/** Of the bosses that the hero is strong enough for, the highest ones are worth a red dot. */
const WORTH_A_DOT = 3;
/** What is known of the bosses. */
export class BossProxy {
  // ---- personal bosses

  /** How often the hero has beaten each of them today. */
  readonly personalBossInfos: Partial<Record<number, number>> = {};
  passedIds: readonly number[] = [];
  /** Whom the hero has gone to last. */
  personalBossID = 0;

  // ---- multi-player bosses

  times = 0;
  /** When the next try comes back; 0 while none is to come. */
  recoveryTime = 0;
  /** How many tries have come back today, and how many may. */
  replyCount = 0;
  maxCount = 0;
  /** The hero has never fought one. */
  isFirstMultiBoss = false;
  /** `value` is the time when the boss comes again, 0 while it lives; `value2` the camp that has beaten it last. */
  readonly multiBossInfos: Partial<Record<number, EntryDTO5>> = {};
  /** The one that is chosen. */
  multiBossID = 0;
  /** Until when the hero may not go back to a boss that it has left. */
  readonly coolingTime: Partial<Record<number, number>> = {};
  /** To whom the boss belongs. */
  belongID = 0;
  belongName = '';
  belongCamp = '';
  /** Until when the camp cannot be called again, by boss. */
  readonly zhaohuanTimer: Partial<Record<number, number>> = {};
  /** The main screen says that a boss waits. */
  isShowBossTips = false;

  // ---- shared bosses

  /** Who has done how much damage, also by camp. */
  playerList: readonly EntryDTO5[] = [];
  damageList: readonly EntryDTO6[] = [];

  // ---- the boss that the whole world fights

  /** Until when the hero may not go back. */
  worldBossTimer = 0;
  worldBossIsOpen = false;
  worldBossIsLive = false;

  // ---- VIP bosses

  vipBossID = 0;
  /** How many of them the hero has beaten today. */
  vipBossTimes = 0;

  init(): void {
    timerUtil.add(1000, this.tick, this);
  }

  /** When the world boss's present opening ends, or else the next one begins. */
  getNextTime(bossTime: readonly (readonly [number, number])[]): number {
    const length = 1000 * $DD.Timeboss[1]!.mapTime;
    const { time, isOpen } = nextBoundary(DateUtils.serverTime, bossTime, length);
    this.worldBossIsOpen = isOpen;
    return time;
  }

  /** Bosses and tries come back while the player does something else. */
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

  /** Also says on the main screen that one of them waits. */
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
