import { Events } from '../core/Events';
import { dispatch } from '../core/Facade';

/** How far the hero has come towards one goal. */
export class CheckItem {
  count = 0;

  constructor(
    readonly id: number,
    readonly type: number,
    public maxcount: number,
  ) {}

  /** Once the goal is reached every update says so again, until the item is removed. */
  update(value: number): void {
    this.count = Math.min(value, this.maxcount);
    if (value >= this.maxcount) dispatch(Events.CONDITION_CHECK_REACHED, this.id);
  }
}
