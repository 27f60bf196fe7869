import { bool, int, ints, items, link, raw, ref, text } from '../columns';
import { record } from '../record';
import { progressTarget } from './progressTarget';
import { TaskEvent } from './TaskEvent';

/** States of a main task, as numbered in messages. */
export const MainTaskState = {
  /** The hero has not accepted the task yet. */
  WAITING: 0,
  RUNNING: 1,
  /** Completed, but not handed in yet. */
  DONE: 2,
  /** The last task of the chain has been handed in. */
  END: 3,
} as const;

/** A task of the main chain. */
export class MainTaskCfg extends record({
  id: int,
  name: text,
  id2: int,
  name2: text,
  bossType: bool,
  mapid: ref('MapLine'),
  coordinate: raw,
  needLevel: int,
  nextTask: ref('MainTask'),
  autoAccept: bool,
  autoAction: bool,
  autoFinish: bool,
  completeEventId: int,
  completeEventConfig: ints,
  linkPanel: link,
  exp: int,
  coin: int,
  itemOrder: items,
  needId2: int,
}) {
  state: number = MainTaskState.WAITING;
  /** Position of the task in its chapter, counted from 1. */
  index = 0;
  /** Progress towards `maxCount`. */
  count = 0;
  maxCount = 0;
  /** Id of the monster, if the task is to kill one. `guankaId` is the id of the stage to clear. */
  taskMonsterId?: number;
  guankaId?: number;

  override decode(row: readonly unknown[]): void {
    super.decode(row);
    const [first] = this.completeEventConfig;
    this.maxCount = progressTarget(this.completeEventId, this.completeEventConfig);
    if (this.completeEventId === TaskEvent.KILL) {
      this.taskMonsterId = first;
      this.maxCount = this.completeEventConfig[1]!;
    } else if (
      this.completeEventId === TaskEvent.STAGE ||
      this.completeEventId === TaskEvent.STAGES
    ) {
      this.guankaId = first;
    } else if (this.completeEventId === TaskEvent.FIRST_VALUE) {
      this.maxCount = first!;
    }
  }
}
