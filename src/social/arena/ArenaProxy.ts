import { timerUtil } from '#framework/clock/timerUtil';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { RankDTO } from '#framework/net/messages.generated';
import { DateUtils } from '#framework/time/DateUtils';
import type { ArenaAchievementRewardCfg } from '#tables/arena/ArenaAchievementRewardCfg';
import { ArenaDB } from '#tables/arena/ArenaDB';
import { VIPDB } from '#tables/shop/VIPDB';

/** State of the arena as the server last sent it. */
export class ArenaProxy {
  /** The hero's present rank; 0 without one. */
  myRank = 0;
  highestInHistory = 0;
  challengeCount = 0;
  /** Number of challenges bought today. */
  buyCount = 0;
  /** Time at which the next challenge is restored; 0 when none is due. */
  recoveryTime = 0;
  /** Number of challenges restored today. */
  replyCount = 0;
  maxCount = 0;
  /** Rivals that the hero may challenge, the nearest rank last. */
  rankDTOs: readonly RankDTO[] = [];
  /** Ids of the claimed rewards for the best rank. */
  pvpRewardList: readonly number[] = [];

  init(): void {
    timerUtil.add(1000, this.tick, this);
  }

  /** Restores challenges when their time has come, also while the arena's screen is closed. */
  tick(): void {
    const isDue = this.recoveryTime > 0 && this.recoveryTime <= DateUtils.serverTime;
    if (!isDue || this.replyCount >= this.maxCount) return;
    getProxySync(ServiceId.ARENA)?.arenaUpdateUsableCount_C2S();
  }

  /** Maximum number of challenges that the hero can hold. */
  get mostChallenges(): number {
    return singleton(VIPDB).getCfg()?.arenaMaxCount ?? 0;
  }

  /** Number of challenges that the hero may buy a day. */
  get purchases(): number {
    return singleton(VIPDB).getCfg()?.arenBuyCount ?? 0;
  }

  get purchasesLeft(): number {
    return Math.max(0, this.purchases - this.buyCount);
  }

  isClaimed({ id }: ArenaAchievementRewardCfg): boolean {
    return this.pvpRewardList.includes(id);
  }

  /** Returns whether the hero's best rank is good enough for the reward. */
  isEarned({ arenaRank }: ArenaAchievementRewardCfg): boolean {
    return this.highestInHistory > 0 && this.highestInHistory <= arenaRank;
  }

  getPvpSteak(): boolean {
    return this.challengeCount > 0;
  }

  getPvpRewardSteak(): boolean {
    return singleton(ArenaDB).arenaAchievementRewardCfgs.some(
      (row) => this.isEarned(row) && !this.isClaimed(row),
    );
  }
}
