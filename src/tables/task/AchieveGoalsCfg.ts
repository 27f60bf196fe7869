import { int, ints, items, link, ref, text } from '../columns';
import { record } from '../record';
import { progressTarget } from './progressTarget';

export class AchieveGoalsCfg extends record({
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
}) {
  /** 1 running, 2 done, 3 handed in. */
  state = 1;
  /** The progress, out of `maxjindu`. */
  jindu = 0;
  maxjindu = 0;

  override decode(row: readonly unknown[]): void {
    super.decode(row);
    this.maxjindu = progressTarget(this.completeEventId, this.completeEventConfig);
  }
}
