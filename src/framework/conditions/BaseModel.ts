import type { GameEvent } from '#engine/EventDispatcher';
import { Events } from '../core/Events';
import { d_interest } from '../core/interests';
import { TaskCheck } from './TaskCheck';
import { TaskParser } from './TaskParser';
import type { Condition } from './TaskStateParser';

const State = { ACCEPTED: 1, COMPLETE: 2 } as const;

/**
 * Base class of models whose table rows wait for conditions, such as a hero level. A parser for each type of condition
 * tracks the progress. When a counter reaches its goal, all models are notified, and each completes its own rows whose
 * conditions are really met.
 */
export abstract class BaseModel<Row extends Condition = Condition> {
  task: Partial<Record<string, Row>> = {};
  readonly check = new TaskCheck();
  readonly parser = new TaskParser<Row>();

  init(): void {}

  setTasks(rows: Partial<Record<string, Row>>, state: number): void {
    this.task = rows;
    for (const row of Object.values(rows) as Row[]) {
      this.check.regCheck(row.limit, row.id, this.goalOf(row));
      row.state = state;
    }
  }

  acceptTask(id: number): void {
    const row = this.task[id];
    if (row) row.state = State.ACCEPTED;
  }

  completeTask(id: number): void {
    this.check.removeCheck(id);
    const row = this.task[id];
    if (row) row.state = State.COMPLETE;
  }

  updateCheck(type: number, value: number): void {
    this.check.updateTask(type, value);
  }

  /**
   * Called when the goal of a table row has been reached. The id may belong to a row of another model, so check the
   * condition first.
   */
  requestCompleteTask(_id: number): void {}

  protected goalOf({ value }: Row): number {
    return [value].flat()[0];
  }

  @d_interest(Events.CONDITION_CHECK_REACHED)
  preCompleteTask({ data: id }: GameEvent<number>): void {
    this.requestCompleteTask(id);
  }
}
