import { Core } from '#framework/core/Core';
import { mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { EntryDTO4 } from '#framework/net/messages.generated';
import type { DailyGoalsCfg } from '#tables/task/DailyGoalsCfg';
import type { DailyGoalsRewardCfg } from '#tables/task/DailyGoalsRewardCfg';
import { GoalState } from '#tables/task/Goal';
import { VitalityDB } from '#tables/task/VitalityDB';
import { isOnField } from '#world/map/isOnField';
import { AchieveGoalsModel, GoalPage, isPageOpen } from './AchieveGoalsModel';

/** State of the daily goals, and the red dot of the button for all goals. */
export class VitalityModel {
  /** Points earned today. */
  activity = 0;
  /** Ids of the reward boxes claimed today. */
  rewardIds: number[] = [];
  /** Daily goals. Undefined until the server has sent them. */
  vitalityTask: DailyGoalsCfg[] | undefined;

  private get db(): VitalityDB {
    return singleton(VitalityDB);
  }

  /** Resets the goals for a new day, or after another login. */
  reset(entries: readonly EntryDTO4[]): void {
    const goals = Object.values(this.db.taskDic) as DailyGoalsCfg[];
    const { level } = Core.hero!;
    for (const goal of goals) {
      goal.state = GoalState.RUNNING;
      goal.jindu = 0;
    }
    this.vitalityTask = goals.filter(({ closeLevel }) => !closeLevel || closeLevel >= level);
    this.takeProgress(entries);
  }

  takeProgress(entries: readonly EntryDTO4[]): void {
    for (const { key = 0, state = 0, value = 0 } of entries) {
      const goal = this.db.taskDic[key];
      if (goal) Object.assign(goal, { state, jindu: value });
    }
  }

  /** Returns the unlocked goals: claimable ones first, finished ones last. */
  getTaskList(): DailyGoalsCfg[] {
    const { level } = Core.hero!;
    return (this.vitalityTask ?? [])
      .filter(({ startLevel }) => startLevel <= level)
      .sort(this.sortTask);
  }

  private sortTask(one: DailyGoalsCfg, other: DailyGoalsCfg): number {
    const rank = ({ state }: DailyGoalsCfg) => (state === GoalState.DONE ? 0 : state);
    return rank(one) - rank(other) || one.id - other.id;
  }

  isClaimed({ id }: DailyGoalsRewardCfg): boolean {
    return this.rewardIds.includes(id);
  }

  isClaimable(box: DailyGoalsRewardCfg): boolean {
    return !this.isClaimed(box) && box.activityValue <= this.activity;
  }

  vitalitySteak(): boolean {
    if (!isPageOpen(GoalPage.DAILY) || !this.vitalityTask) return false;
    return (
      this.getTaskList().some(({ state }) => state === GoalState.DONE) ||
      this.db.getRewards().some((box) => this.isClaimable(box))
    );
  }

  /** Returns whether the button for all goals needs a red dot. It never does while the hero is not on a field. */
  getAllSteak(): boolean {
    if (!isOnField() || Core.isPveScene) return false;
    const isDailyDue = this.vitalitySteak();
    this.showTargetTip(isDailyDue);
    const goals = singleton(AchieveGoalsModel);
    return isDailyDue || goals.updateSteak() || goals.updateJuyuanSteak();
  }

  /** Shows or hides the hint beside the goals button on the main screen. */
  private showTargetTip(isShown: boolean): void {
    mediatorExec(ScreenId.QUIT_BTN_VIEW, false, 'showTargetShow', false, isShown);
  }
}
