import { TaskEvent } from './TaskEvent';

/** Returns the progress that a task requires. `event` is its `TaskEvent`, and `values` come from its row. */
export function progressTarget(event: number, values: readonly number[]): number {
  if (event === TaskEvent.TENFOLD) return 10 * values[0]! + values[1]! - 9;
  return values.at(-1) ?? 0;
}
