import { TableRecord } from '../record';

/** How far the hero has come with a goal, beside what its row says. */
export class Goal extends TableRecord {
  /** 1 running, 2 done, 3 handed in. */
  state = 1;
  /** The progress, out of `maxjindu`. */
  jindu = 0;
  maxjindu = 0;
}
