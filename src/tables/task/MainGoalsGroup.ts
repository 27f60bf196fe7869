import type { Table } from '../DD';
import { GoalState } from './Goal';
import type { MainGoalsCfg } from './MainGoalsCfg';

/** Daily goals with a common reward. The row of the first goal contains the data of the group. */
export class MainGoalsGroup {
  state = 0;
  readonly groupID: number;
  readonly childrens: MainGoalsCfg[] = [];
  readonly childrenDic: Table<MainGoalsCfg> = {};
  readonly ani: string;
  readonly name2: string;
  readonly rewardIcon: string;
  readonly rewardArt: string;
  readonly need: number;
  readonly desArt: string;
  readonly des: string;
  readonly rewardDes: string;
  readonly type: number;
  readonly time: number;
  readonly hp: number;
  readonly atk: number;
  readonly def: number;

  constructor(first: MainGoalsCfg) {
    this.groupID = first.id2;
    this.ani = first.ani;
    this.name2 = first.name2;
    this.rewardIcon = first.rewardIcon;
    this.rewardArt = first.rewardArt;
    this.need = first.need;
    this.desArt = first.desArt;
    this.des = first.des;
    this.rewardDes = first.rewardDes;
    this.type = first.type;
    this.time = first.time;
    this.hp = first.hp;
    this.atk = first.atk;
    this.def = first.def;
  }

  add(goal: MainGoalsCfg): void {
    this.childrens.push(goal);
    this.childrenDic[goal.id] = goal;
  }

  /** Resets the progress of all goals. */
  reset(): void {
    for (const goal of Object.values(this.childrenDic)) {
      goal!.state = GoalState.RUNNING;
      goal!.jindu = 0;
    }
  }

  /**
   * Returns whether all goals have been handed in. The group's reward is then claimable, unless it has been claimed.
   */
  checkAllComplete(): boolean {
    if (this.childrens.some(({ state }) => state !== GoalState.HANDED_IN)) return false;
    if (this.state !== GoalState.HANDED_IN) this.state = GoalState.DONE;
    return true;
  }
}
