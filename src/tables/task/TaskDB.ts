import { BaseDB } from '../BaseDB';
import { groupBy } from '../grouping';
import type { MainTaskCfg } from './MainTaskCfg';

/** Index of the main tasks and their chapters. */
export class TaskDB extends BaseDB {
  readonly taskList = this.table('MainTask');
  readonly grouplist = groupBy(this.rows('MainTask'), ({ id2 }) => id2);

  override init(): void {
    for (const chapter of Object.values(this.grouplist)) {
      chapter!.forEach((task, place) => {
        task.index = place + 1;
      });
    }
  }

  getTaskCfg(id: number | string): MainTaskCfg | undefined {
    return this.taskList[id];
  }

  getGroupTask(chapter: number): MainTaskCfg[] | undefined {
    return this.grouplist[chapter];
  }

  getNextTaskId(id: number): number | undefined {
    return this.taskList[id]?.nextTask || undefined;
  }

  getNextTaskCfg(id: number): MainTaskCfg | undefined {
    return this.taskList[this.getNextTaskId(id) ?? ''];
  }
}
