import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { EntryDTO4 } from '#framework/net/messages.generated';
import { upperLayers } from '#framework/upperLayers';
import type { AchieveGoalsCfg } from '#tables/task/AchieveGoalsCfg';
import { AchieveGoalsDB } from '#tables/task/AchieveGoalsDB';
import type { AchieveGoalsRewardCfg } from '#tables/task/AchieveGoalsRewardCfg';
import type { AchieveGroup } from '#tables/task/AchieveGroup';
import type { Goal } from '#tables/task/Goal';
import { GoalState } from '#tables/task/Goal';
import type { TransmigrateGoalsCfg } from '#tables/task/TransmigrateGoalsCfg';

/** Indexes of the tabs on the screen of all goals. */
export const GoalPage = { BREAKTHROUGH: 0, DAILY: 1, ACHIEVEMENTS: 2 } as const;

/** State of the achievements with their points, and of the breakthroughs with their trials. */
export class AchieveGoalsModel {
  jindu = 0;
  /**
   * Ids of the claimed rewards for achievement points. Initially all, so that none seems claimable before the server
   * has sent them.
   */
  rewardIds: number[] = [1, 2, 3];
  breakLevel = 0;
  /** Whether the server has sent the number of breakthroughs. */
  isLevelKnown = false;

  private get db(): AchieveGoalsDB {
    return singleton(AchieveGoalsDB);
  }

  // ---- achievements

  goalOf({ currentID }: AchieveGroup): AchieveGoalsCfg {
    return this.db.taskDic[currentID]!;
  }

  /** Updates the current goal of each achievement chain from server records. Returns whether anything has changed. */
  takeGoals(entries: readonly EntryDTO4[] = []): boolean {
    let isNew = false;
    for (const { key = 0, state, value } of entries) {
      const goal = this.db.taskDic[key];
      if (!goal) continue;
      this.db.groupDic[goal.group]!.currentID = key;
      isNew = update(goal, state, value) || isNew;
    }
    return isNew;
  }

  /** Returns the unlocked achievement chains: claimable ones first, finished ones last. */
  getTaskList(): AchieveGroup[] {
    const rank = ({ state }: Goal) => (state === GoalState.DONE ? 0 : state);
    return this.db.groups
      .filter(({ limitLevel }) => limitLevel <= Core.hero!.level)
      .sort((one, other) => {
        const [first, second] = [this.goalOf(one), this.goalOf(other)];
        return rank(first) - rank(second) || first.id - second.id;
      });
  }

  /** Returns the next reward for achievement points, or the last one if all have been claimed. */
  getRewardInfo(): AchieveGoalsRewardCfg {
    const { reward } = this.db;
    return reward.find(({ id }) => !this.rewardIds.includes(id)) ?? reward.at(-1)!;
  }

  isRewardDue(): boolean {
    const { id, activityValue } = this.getRewardInfo();
    return !this.rewardIds.includes(id) && activityValue <= this.jindu;
  }

  updateSteak(): boolean {
    if (!isPageOpen(GoalPage.ACHIEVEMENTS)) return false;
    const isDone = (chain: AchieveGroup) => this.goalOf(chain).state === GoalState.DONE;
    return this.getTaskList().some(isDone) || this.isRewardDue();
  }

  // ---- breakthroughs

  /** Conditions of the next breakthrough. Empty after the last one. */
  get nextRows(): readonly TransmigrateGoalsCfg[] {
    return this.db.mainGoals[this.breakLevel + 1]?.children ?? [];
  }

  takeLevel(level = 0, conditions?: readonly EntryDTO4[]): void {
    const hero = Core.hero!;
    const before = hero.xiuxianTitle;
    this.breakLevel = level;
    this.isLevelKnown = true;
    hero.xiuxianTitle = this.db.mainGoals[level]?.showLevel ?? 0;
    this.takeConditions(conditions);
    if (hero.xiuxianTitle !== before) dispatch(Events.XIUXIAN_TITLE_CHANGED);
  }

  takeConditions(entries: readonly EntryDTO4[] = []): void {
    for (const { key = 0, state, value } of entries) {
      const condition = this.db.mainGoalsDic[key];
      if (condition) update(condition, state, value);
    }
  }

  updateJuyuanSteak(): boolean {
    const { nextRows } = this;
    return (
      isPageOpen(GoalPage.BREAKTHROUGH) &&
      nextRows.length > 0 &&
      nextRows.every(({ state }) => state !== GoalState.RUNNING)
    );
  }
}

function update(goal: Goal, state = 0, progress = 0): boolean {
  const isNew = goal.state !== state || goal.jindu !== progress;
  goal.state = state;
  goal.jindu = progress;
  return isNew;
}

export const isPageOpen = (page: number): boolean =>
  upperLayers.checkModuleOpenByPanelID(ScreenId.VITALITY, page);
