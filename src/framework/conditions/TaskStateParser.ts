import type { BaseModel } from './BaseModel';

/** A table row that says when something is reached. */
export interface Condition {
  id: number;
  /** The type of the condition: the number of its parser. */
  limit: number;
  value: number | readonly any[];
  /** 0 waiting, 1 accepted, 2 complete. */
  state: number;
}

/**
 * Knows one type of condition. It hears what may change the answer, with `d_interest`, and tells the model's counters of
 * the progress.
 */
export abstract class TaskStateParser<Row extends Condition = Condition> {
  constructor(
    readonly type: number,
    protected readonly model: BaseModel<any>,
  ) {}

  /** Whether the condition is met; the row's values follow it one by one. */
  abstract parser(row: Row, ...values: number[]): boolean;

  /** What the hero has to do, in words. */
  abstract getCompleteDesc(row: Row): string;
}
