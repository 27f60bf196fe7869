import { CheckItem } from './CheckItem';

/** Goals that a model waits for, with the progress of each. The keys are ids of the model's table rows. */
export class TaskCheck {
  readonly checks = new Map<number, CheckItem>();

  regCheck(type: number, id: number, goal: number): CheckItem {
    const item = this.getCheckItemByid(type, id) ?? new CheckItem(id, type, goal);
    item.maxcount = goal;
    this.checks.set(id, item);
    return item;
  }

  getCheckItemByid(type: number, id: number): CheckItem | undefined {
    const item = this.checks.get(id);
    return item?.type === type ? item : undefined;
  }

  /** Returns a copy of the goals of one type, so that callers can remove goals while they loop over it. */
  itemsOf(type: number): CheckItem[] {
    return [...this.checks.values()].filter((item) => item.type === type);
  }

  updateTask(type: number, value: number): void {
    for (const item of this.itemsOf(type)) item.update(value);
  }

  removeCheck(id: number): void {
    this.checks.delete(id);
  }
}
