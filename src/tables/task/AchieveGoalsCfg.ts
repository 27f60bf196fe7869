import { int, ints, items, link, ref, text } from '../columns';
import { record } from '../record';
import { Goal } from './Goal';
import { progressTarget } from './progressTarget';

export class AchieveGoalsCfg extends record(
  {
    id: int,
    name: text,
    group: int,
    completeEventId: int,
    completeEventConfig: ints,
    linkPanel: link,
    activity: int,
    itemOrder: items,
    startLevel: int,
    iconResource: text,
    nextId: ref('AchieveGoals'),
  },
  Goal,
) {
  override decode(row: readonly unknown[]): void {
    super.decode(row);
    this.maxjindu = progressTarget(this.completeEventId, this.completeEventConfig);
  }
}
