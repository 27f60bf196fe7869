import { timerUtil } from '#framework/clock/timerUtil';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { RankDTO } from '#framework/net/messages.generated';
import { DateUtils } from '#framework/time/DateUtils';
import type { ArenaAchievementRewardCfg } from '#tables/arena/ArenaAchievementRewardCfg';
import { ArenaDB } from '#tables/arena/ArenaDB';
import { VIPDB } from '#tables/shop/VIPDB';

/** What is known of the arena. */
export class ArenaProxy {
  /** Now, and the best ever; 0 without a place. */
  myRank = 0;
  highestInHistory = 0;
  challengeCount = 0;
  /** How many challenges the hero has bought today. */
  buyCount = 0;
  /** When the next challenge comes back; 0 while none is to come. */
  recoveryTime = 0;
  /** How many challenges have come back today, and how many may. */
  replyCount = 0;
  maxCount = 0;
  /** Whom the hero may challenge, the nearest last. */
  rankDTOs: readonly RankDTO[] = [];
  /** Which rewards for the best place are claimed. */
  pvpRewardList: readonly number[] = [];

  init(): void {
    timerUtil.add(1000, this.tick, this);
  }

  /** Challenges come back while the player does something else. */
  tick(): void {
    const isDue = this.recoveryTime > 0 && this.recoveryTime <= DateUtils.serverTime;
    if (!isDue || this.replyCount >= this.maxCount) return;
    getProxySync(ServiceId.ARENA)?.arenaUpdateUsableCount_C2S();
  }

  /** The most challenges that the hero may have. */
  get mostChallenges(): number {
    return singleton(VIPDB).getCfg()?.arenaMaxCount ?? 0;
  }

  /** How many challenges the hero may buy a day, and how many of them are left. */
  get purchases(): number {
    return singleton(VIPDB).getCfg()?.arenBuyCount ?? 0;
  }

  get purchasesLeft(): number {
    return Math.max(0, this.purchases - this.buyCount);
  }

  isClaimed({ id }: ArenaAchievementRewardCfg): boolean {
    return this.pvpRewardList.includes(id);
  }

  /** The hero's best place was good enough. */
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
