import { BaseDB } from '../BaseDB';
import { groupBy } from '../grouping';

export class GrowFundDB extends BaseDB {
  readonly fun = this.table('Fund');
  readonly dic = groupBy(this.rows('Fund'), ({ type }) => type);
}
