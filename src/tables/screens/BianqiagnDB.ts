import { BaseDB } from '../BaseDB';
import { groupBy } from '../grouping';

/** Index of the ways to get stronger, by the screen that offers them. */
export class BianqiagnDB extends BaseDB {
  readonly group = groupBy(this.rows('Strength'), ({ group }) => group);
}
