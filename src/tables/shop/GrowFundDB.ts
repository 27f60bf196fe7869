import { BaseDB } from '../BaseDB';
import { groupBy } from '../grouping';

/** The setting that says what funds are paid with. */
const CURRENCY = 143;

export class GrowFundDB extends BaseDB {
  readonly fun = this.table('Fund');
  readonly dic = groupBy(this.rows('Fund'), ({ type }) => type);

  /** Prices are in yuan then, else in 元宝. */
  get costsMoney(): boolean {
    return Number.parseInt(this.table('Config')[CURRENCY]?.value ?? '0', 10) !== 0;
  }

  /** One of its rows names it. */
  priceOf(fund: number): number {
    return this.dic[fund]?.find(({ pecent }) => pecent > 0)?.pecent ?? 0;
  }
}
