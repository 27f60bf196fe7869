import { BaseDB } from '../BaseDB';
import type { Table } from '../DD';
import type { DailyGoalsRewardCfg } from './DailyGoalsRewardCfg';
import { MainGoalsGroup } from './MainGoalsGroup';

export class VitalityDB extends BaseDB {
  readonly taskDic = this.table('DailyGoals');
  readonly groups: MainGoalsGroup[] = [];
  readonly mainGoalsGroup: Table<MainGoalsGroup> = {};
  private readonly rewards = this.rows('DailyGoalsReward');

  override init(): void {
    for (const goal of this.rows('MainGoals')) {
      let group = this.mainGoalsGroup[goal.id2];
      if (!group) {
        group = new MainGoalsGroup(goal);
        this.mainGoalsGroup[goal.id2] = group;
        this.groups.push(group);
      }
      group.add(goal);
    }
  }

  getRewards(): DailyGoalsRewardCfg[] {
    return this.rewards;
  }
}
