import type { BaseModel } from './BaseModel';

/** A table row with a condition. */
export interface Condition {
  id: number;
  /** Type of the condition, which is the number of its parser. */
  limit: number;
  value: number | readonly any[];
  /** State of the condition: 0 waiting, 1 accepted, 2 complete. */
  state: number;
}

/**
 * Handles one type of condition. It listens to the events that may change the result, and reports the progress to the
 * model's counters.
 */
export abstract class TaskStateParser<Row extends Condition = Condition> {
  constructor(
    readonly type: number,
    protected readonly model: BaseModel<any>,
  ) {}

  /** Returns whether the condition of a table row is met. `values` are the numbers in the row's column `value`. */
  abstract parser(row: Row, ...values: number[]): boolean;

  /** Returns the text that tells the player what to do. */
  abstract getCompleteDesc(row: Row): string;
}
