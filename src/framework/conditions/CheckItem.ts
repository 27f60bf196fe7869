import { Events } from '../core/Events';
import { dispatch } from '../core/Facade';

/** Progress of the hero towards one goal. */
export class CheckItem {
  count = 0;

  constructor(
    readonly id: number,
    readonly type: number,
    public maxcount: number,
  ) {}

  /** Updates the progress. Once the goal is reached, every update reports it again, until the item is removed. */
  update(value: number): void {
    this.count = Math.min(value, this.maxcount);
    if (value >= this.maxcount) dispatch(Events.CONDITION_CHECK_REACHED, this.id);
  }
}
