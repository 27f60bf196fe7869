import type { AchieveGoalsCfg } from './AchieveGoalsCfg';

/** A chain of goals, of which one shows at a time. */
export class AchieveGroup {
  readonly groupID: number;
  /** The goal that shows; the first until the server names another. */
  currentID: number;
  /** The hero level from which the chain shows. */
  readonly limitLevel: number;
  readonly children: AchieveGoalsCfg[] = [];

  constructor(first: AchieveGoalsCfg) {
    this.groupID = first.group;
    this.currentID = first.id;
    this.limitLevel = first.startLevel;
  }
}
