import { BaseDB } from '../BaseDB';
import type { DonateCfg } from './DonateCfg';
import type { DonateRewardsCfg } from './DonateRewardsCfg';
import type { LeaderCfg } from './LeaderCfg';
import type { TribeTypeCfg } from './TribeTypeCfg';

const Setting = { WORSHIP_REWARD: 60, WORSHIPS: 63 } as const;

export class CampDB extends BaseDB {
  private readonly camps = this.table('TribeType');
  private readonly jobs = this.table('Leader');
  private readonly donations = this.table('Donate');
  private readonly rewards = this.table('DonateRewards');
  private readonly settings = this.table('Config');
  private readonly allRewards = this.rows('DonateRewards');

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
}
