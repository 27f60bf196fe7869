import { TableRecord } from '../record';

/** States of a goal, as numbered in messages. The rewards of a goal that is done have not been claimed yet. */
export const GoalState = { RUNNING: 1, DONE: 2, HANDED_IN: 3 } as const;

/** A table row of a goal, with the hero's progress. */
export class Goal extends TableRecord {
  state: number = GoalState.RUNNING;
  /** Progress towards `maxjindu`. */
  jindu = 0;
  maxjindu = 0;
}
