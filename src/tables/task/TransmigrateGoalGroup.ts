import type { TransmigrateGoalsCfg } from './TransmigrateGoalsCfg';

/** Goals that the hero has to reach for one breakthrough */
export class TransmigrateGoalGroup {
  readonly groupID: number;
  /** Number of the title that the hero gets for this breakthrough */
  readonly showLevel: number;
  readonly showName: string;

  constructor(readonly children: readonly TransmigrateGoalsCfg[]) {
    const [first] = children as [TransmigrateGoalsCfg];
    this.groupID = first.id2;
    this.showLevel = first.transmigrateLv;
    this.showName = first.name2;
  }
}
