import type { GameEvent } from '#engine/EventDispatcher';
import { type Condition, TaskStateParser } from '#framework/conditions/TaskStateParser';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { upperLayers } from '#framework/upperLayers';
import { TaskDB } from '#tables/task/TaskDB';
import type { TitleCondition } from './TitleParser';

/** Condition: the hero has reached a main task. Titles require that it is finished, features unlock when it starts. */
export class MaintaskParser extends TaskStateParser<Condition | TitleCondition> {
  @d_interest(Events.MAIN_TASK_ACCEPTED)
  @d_interest(Events.MAIN_TASK_FINISHED)
  update({ data: id }: GameEvent<number>): void {
    this.model.updateCheck(this.type, id);
  }

  parser(row: Condition | TitleCondition, task: number): boolean {
    const current = upperLayers.getMainTask()?.id ?? 0;
    return isTitle(row) ? current > task : current >= task;
  }

  getCompleteDesc(row: Condition | TitleCondition): string {
    if (isTitle(row)) {
      return CodeUtil.getMsg(row.titleActivate, (upperLayers.getMainTask()?.id2 ?? 1) - 1);
    }
    const chapter = singleton(TaskDB).getTaskCfg(Number(row.value))?.id2;
    return `完成第${chapter}章任务开启`;
  }
}

const isTitle = (row: Condition): row is TitleCondition => 'titleActivate' in row;
