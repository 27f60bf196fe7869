import { BaseDB } from '../BaseDB';
import type { Table } from '../DD';
import { groupBy } from '../grouping';
import { AchieveGroup } from './AchieveGroup';
import { TransmigrateGoalGroup } from './TransmigrateGoalGroup';

export class AchieveGoalsDB extends BaseDB {
  readonly taskDic = this.table('AchieveGoals');
  readonly groups: AchieveGroup[] = [];
  readonly groupDic: Table<AchieveGroup> = {};
  readonly reward = this.rows('AchieveGoalsReward');
  readonly mainGoalsDic = this.table('TransmigrateGoals');
  readonly mainGoals: Table<TransmigrateGoalGroup> = {};

  override init(): void {
    for (const goal of this.rows('AchieveGoals')) {
      if (this.groupDic[goal.group]) continue;
      const group = new AchieveGroup(goal);
      this.groupDic[goal.group] = group;
      this.groups.push(group);
    }
    const rebirths = groupBy(this.rows('TransmigrateGoals'), ({ id2 }) => id2);
    for (const [id, goals] of Object.entries(rebirths)) {
      this.mainGoals[id] = new TransmigrateGoalGroup(goals!);
    }
  }
}
