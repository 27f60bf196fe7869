import { BaseDB } from '../BaseDB';
import { groupBy } from '../grouping';

/** Where the hero gets stronger, by the screen that asks. */
export class BianqiagnDB extends BaseDB {
  readonly group = groupBy(this.rows('Strength'), ({ group }) => group);
}
