import { BaseDB } from '../BaseDB';
import { groupBy } from '../grouping';

export class TitleDB extends BaseDB {
  readonly dic = this.table('Title');
  /** Titles by the tab that lists them. */
  readonly typeDic = groupBy(this.rows('Title'), ({ sort }) => sort);
}
