import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { EntryDTO4 } from '#framework/net/messages.generated';
import { upperLayers } from '#framework/upperLayers';
import { MapType } from '#tables/map/MapType';
import type { AchieveGoalsCfg } from '#tables/task/AchieveGoalsCfg';
import { AchieveGoalsDB } from '#tables/task/AchieveGoalsDB';
import type { AchieveGoalsRewardCfg } from '#tables/task/AchieveGoalsRewardCfg';
import type { AchieveGroup } from '#tables/task/AchieveGroup';
import type { Goal } from '#tables/task/Goal';
import { type TransmigrateGoalsCfg, TrialKind } from '#tables/task/TransmigrateGoalsCfg';
import type { InstanceController } from '#ui/instance/InstanceController';
import { showOverlay } from '#ui/instance/instanceScreens';
import { MapManager } from '#world/map/MapManager';
import { ControlState } from '#world/units/control/UnitEntity';
import { Domain } from '#world/units/Domain';
import { FightController } from '#world/units/FightController';

export const GoalState = { RUNNING: 1, DONE: 2, HANDED_IN: 3 } as const;

/** The tabs of the screen that shows all goals. */
export const GoalPage = { BREAKTHROUGH: 0, DAILY: 1, ACHIEVEMENTS: 2 } as const;

/** Achievements with their points, and the breakthroughs of the hero with the trial that each ends in. */
export class AchieveGoalsModel implements InstanceController {
  /** Of the trials only the thunder has a countdown. */
  readonly aim = '雷劫降临，坚持到最后！';
  jindu = 0;
  /** The tiers whose rewards are claimed. None can be before the server has told of them. */
  rewardIds: number[] = [1, 2, 3];
  breakLevel = 0;
  /** The server has told the level. */
  isLevelKnown = false;

  private get db(): AchieveGoalsDB {
    return singleton(AchieveGoalsDB);
  }

  // ---- achievements

  goalOf({ currentID }: AchieveGroup): AchieveGoalsCfg {
    return this.db.taskDic[currentID]!;
  }

  /** Each goal shows in its chain from now on. Tells whether anything is new. */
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

  /** The chains that the hero is old enough for: what can be handed in comes first, what is over last. */
  getTaskList(): AchieveGroup[] {
    const rank = ({ state }: Goal) => (state === GoalState.DONE ? 0 : state);
    return this.db.groups
      .filter(({ limitLevel }) => limitLevel <= Core.hero!.level)
      .sort((one, other) => {
        const [first, second] = [this.goalOf(one), this.goalOf(other)];
        return rank(first) - rank(second) || first.id - second.id;
      });
  }

  /** The tier that comes next; the last one when all are claimed. */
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

  /** What the next breakthrough asks for; nothing after the last one. */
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

  // ---- the trial

  /** The hero fights, or stands still while unseen hands strike at it. */
  readonly beginTrial = (): void => {
    const [first] = this.nextRows;
    if (!first) return;
    if (first.type === TrialKind.FIGHT) {
      showOverlay(this);
      return;
    }
    Core.unitEntity?.changeState(ControlState.WAIT);
    for (const striker of singleton(FightController).getDomain(Domain.MONSTER).values()) {
      striker.setBodyVisible(false);
      striker.setTitleVisible(false);
    }
    showOverlay(this, 1000 * first.time);
  };

  /** Screens close later than the trial when the line was cut, and then there is nothing to leave. */
  exit(): void {
    if (MapManager.mapType === MapType.BREAKTHROUGH)
      getProxySync(ServiceId.ACHIEVE_GOALS)?.transmigrateOut_C2S();
  }
}

function update(goal: Goal, state = 0, progress = 0): boolean {
  const isNew = goal.state !== state || goal.jindu !== progress;
  goal.state = state;
  goal.jindu = progress;
  return isNew;
}

const isPageOpen = (page: number): boolean =>
  upperLayers.checkModuleOpenByPanelID(ScreenId.VITALITY, page);
