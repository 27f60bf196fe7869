import { singleton } from '#framework/core/singleton';
import { BaseDB } from '../BaseDB';
import type { Table } from '../DD';
import { indexBy } from '../grouping';
import { GoodsConfigParse } from '../items/GoodsConfigParse';
import type { FourteenLoginCfg } from './FourteenLoginCfg';

export class FourteenLoginDB extends BaseDB {
  private readonly days = indexBy(this.rows('FourteenLogin'), ({ day }) => day);

  override init(): void {
    for (const row of this.rows('FourteenLogin')) {
      row.items = singleton(GoodsConfigParse).getItemsByArr(row.reward);
    }
  }

  /** Returns the rewards by day, counted from 0. */
  getList(): Table<FourteenLoginCfg> {
    return this.days;
  }
}
