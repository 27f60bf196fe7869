import { int, ints, items, link, text } from '../columns';
import { record } from '../record';

/** States of a couple's task, as numbered in messages. */
export const CoupleTaskState = { RUNNING: 1, DONE: 2, CLAIMED: 3 } as const;

export class MarryTaskCfg extends record({
  id: int,
  name: text,
  reward: items,
  completeEventId: int,
  completeEventConfig: ints,
  linkPanel: link,
}) {}
