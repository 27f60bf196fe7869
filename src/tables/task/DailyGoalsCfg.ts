import { int, items, link, list, text } from '../columns';
import { record } from '../record';
import { Goal } from './Goal';

export class DailyGoalsCfg extends record(
  {
    id: int,
    name: text,
    completeEventId: int,
    completeEventConfig: list,
    linkPanel: link,
    activity: int,
    exp: int,
    coin: int,
    itemOrder: items,
    startLevel: int,
    closeLevel: int,
    iconResource: text,
  },
  Goal,
) {
  /** Type of goals that are reached with a single action, whatever number their row contains. */
  private static readonly ONCE = 12;

  override decode(row: readonly unknown[]): void {
    super.decode(row);
    this.maxjindu =
      this.completeEventId === DailyGoalsCfg.ONCE ? 1 : (this.completeEventConfig[0] ?? 0);
  }
}
