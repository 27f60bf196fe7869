import type { TransmigrateGoalsCfg } from './TransmigrateGoalsCfg';

/** The goals of one rebirth. */
export class TransmigrateGoalGroup {
  readonly groupID: number;
  /** The title that the hero has after it, and its name. */
  readonly showLevel: number;
  readonly showName: string;

  constructor(readonly children: readonly TransmigrateGoalsCfg[]) {
    const [first] = children as [TransmigrateGoalsCfg];
    this.groupID = first.id2;
    this.showLevel = first.transmigrateLv;
    this.showName = first.name2;
  }
}
