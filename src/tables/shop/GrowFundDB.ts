import { BaseDB } from '../BaseDB';
import { groupBy } from '../grouping';

/** Id of the setting that says in which currency players buy a fund. */
const CURRENCY = 143;

export class GrowFundDB extends BaseDB {
  readonly fun = this.table('Fund');
  readonly dic = groupBy(this.rows('Fund'), ({ type }) => type);

  /** Whether prices are in yuan instead of 元宝. */
  get costsMoney(): boolean {
    return Number.parseInt(this.table('Config')[CURRENCY]?.value ?? '0', 10) !== 0;
  }

  /** Returns the price of a fund. Only one of the fund's rows contains it. */
  priceOf(fund: number): number {
    return this.dic[fund]?.find(({ pecent }) => pecent > 0)?.pecent ?? 0;
  }
}
