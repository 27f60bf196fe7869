import type { AchieveGoalsCfg } from './AchieveGoalsCfg';

/** A chain of goals, of which one is shown at a time. */
export class AchieveGroup {
  readonly groupID: number;
  /** Id of the current goal. The first one until the server sends another. */
  currentID: number;
  /** Hero level from which the chain is shown. */
  readonly limitLevel: number;
  readonly children: AchieveGoalsCfg[] = [];

  constructor(first: AchieveGoalsCfg) {
    this.groupID = first.group;
    this.currentID = first.id;
    this.limitLevel = first.startLevel;
  }
}
