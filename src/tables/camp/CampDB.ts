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

  /** Nothing for heroes without a camp, whose id is empty or "0". */
  getCamp(id: string | undefined): TribeTypeCfg | undefined {
    return this.camps[id!];
  }

  /** By the office that a member holds. */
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

  /** How often a day one may worship a leader. */
  get maxWorship(): number {
    return Number(this.settings[Setting.WORSHIPS]?.value ?? 0);
  }

  /** What one worship brings, as "id:count", joined by "|". */
  get worshipReward(): string {
    return this.settings[Setting.WORSHIP_REWARD]?.value ?? '';
  }

  // ---- the camp's dungeon

  /** All of its bosses, in the order in which they are fought. */
  getFubenBoss(): readonly DungeonsCfg[] {
    return this.dungeonsArr;
  }

  getDungeons(id: number): DungeonsCfg | undefined {
    return this.dungeons[id];
  }

  /** How often a day one may fight there. */
  get triesInDungeon(): number {
    return Number(this.settings[Setting.DUNGEON_TRIES]?.value ?? 0);
  }

  /** How long one fight lasts. */
  get dungeonMs(): number {
    return 1000 * Number(this.settings[Setting.DUNGEON_SECONDS]?.value ?? 0);
  }

  // ---- the beast

  getCallBoss(): readonly FactionsBossCfg[] {
    return this.rows('FactionsBoss');
  }

  /** What the first places of the damage list get. */
  getCallBossRank(): readonly FactionsRankingCfg[] {
    return this.rows('FactionsRanking');
  }

  /** All that can be bought of a kind in one fight. */
  getTypeInspireArr(type: number): readonly InspireCfg[] {
    return this.rows('Inspire').filter((row) => row.type === type);
  }

  /** How long the beast can be fought each day. */
  get beastMs(): number {
    return 60_000 * Number(this.settings[Setting.BEAST_MINUTES]?.value ?? 0);
  }
}
