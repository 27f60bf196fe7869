import { BaseDB } from '../BaseDB';
import { indexBy } from '../grouping';

export class ArenaDB extends BaseDB {
  readonly arenaCfg = this.table('Arena')[1];
  readonly arenaRewards = this.rows('ArenaReward');
  readonly arenaAchievementRewardCfgs = this.rows('ArenaAchievementReward');
  /** Chances of capturing a rune, by rarity. */
  readonly treasureDic = indexBy(this.rows('TreasureSnatch'), ({ rareLevel }) => rareLevel);
}
