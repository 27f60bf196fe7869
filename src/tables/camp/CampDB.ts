import { BaseDB } from '../BaseDB';
import type { InspireCfg } from '../boss/InspireCfg';
import type { DonateCfg } from './DonateCfg';
import type { DonateRewardsCfg } from './DonateRewardsCfg';
import type { DungeonsCfg } from './DungeonsCfg';
import type { FactionsBossCfg } from './FactionsBossCfg';
import type { FactionsRankingCfg } from './FactionsRankingCfg';
import type { LeaderCfg } from './LeaderCfg';
import type { TribeTypeCfg } from './TribeTypeCfg';

const Setting = {
  WORSHIP_REWARD: 60,
  WORSHIPS: 63,
  DUNGEON_TRIES: 67,
  DUNGEON_SECONDS: 68,
  BEAST_MINUTES: 93,
} as const;

export class CampDB extends BaseDB {
  private readonly camps = this.table('TribeType');
  private readonly jobs = this.table('Leader');
  private readonly donations = this.table('Donate');
  private readonly rewards = this.table('DonateRewards');
  private readonly settings = this.table('Config');
  private readonly allRewards = this.rows('DonateRewards');
  private readonly dungeons = this.table('Dungeons');
  private readonly dungeonsArr = this.rows('Dungeons');

  /** Returns a camp, or undefined for heroes without one, whose id is empty or "0". */
  getCamp(id: string | undefined): TribeTypeCfg | undefined {
    return this.camps[id!];
  }

  /** Returns the table row of an office in the camp, by its number. */
  getJob(position: number): LeaderCfg | undefined {
    return this.jobs[position];
  }

  getDonateInfo(kind: number): DonateCfg | undefined {
    return this.donations[kind];
  }

  getRewards(): readonly DonateRewardsCfg[] {
    return this.allRewards;
  }

  getDonateReward(id: number): DonateRewardsCfg | undefined {
    return this.rewards[id];
  }

  /** Number of times per day that a hero can worship a leader. */
  get maxWorship(): number {
    return Number(this.settings[Setting.WORSHIPS]?.value ?? 0);
  }

  /** Reward for worshipping, as "id:count", separated by "|". */
  get worshipReward(): string {
    return this.settings[Setting.WORSHIP_REWARD]?.value ?? '';
  }

  // ---- the camp's dungeon

  /** Returns all bosses of the camp's dungeon, in order. */
  getFubenBoss(): readonly DungeonsCfg[] {
    return this.dungeonsArr;
  }

  getDungeons(id: number): DungeonsCfg | undefined {
    return this.dungeons[id];
  }

  /** Number of attempts per day in the camp's dungeon. */
  get triesInDungeon(): number {
    return Number(this.settings[Setting.DUNGEON_TRIES]?.value ?? 0);
  }

  /** Duration of a fight in the camp's dungeon, in milliseconds. */
  get dungeonMs(): number {
    return 1000 * Number(this.settings[Setting.DUNGEON_SECONDS]?.value ?? 0);
  }

  // ---- the camp's beast

  getCallBoss(): readonly FactionsBossCfg[] {
    return this.rows('FactionsBoss');
  }

  /** Returns the rewards for the first places in the ranking by damage to the camp's beast. */
  getCallBossRank(): readonly FactionsRankingCfg[] {
    return this.rows('FactionsRanking');
  }

  /** Returns all attack bonuses of a kind that can be bought in a fight. */
  getTypeInspireArr(type: number): readonly InspireCfg[] {
    return this.rows('Inspire').filter((row) => row.type === type);
  }

  /** Time for which the camp's beast can be fought each day, in milliseconds. */
  get beastMs(): number {
    return 60_000 * Number(this.settings[Setting.BEAST_MINUTES]?.value ?? 0);
  }
}
