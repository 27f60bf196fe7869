import { BaseDB } from '../BaseDB';
import { groupBy } from '../grouping';

export class TitleDB extends BaseDB {
  readonly dic = this.table('Title');
  /** By the tab on which they stand. */
  readonly typeDic = groupBy(this.rows('Title'), ({ sort }) => sort);
}
