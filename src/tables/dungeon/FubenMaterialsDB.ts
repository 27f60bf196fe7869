import { BaseDB } from '../BaseDB';
import { groupBy, indexBy } from '../grouping';
import type { PalaceCfg } from './PalaceCfg';

export class FubenMaterialsDB extends BaseDB {
  readonly cailiaoList = this.table('Materials');
  readonly groupList = groupBy(this.rows('Materials'), ({ type }) => type);
  readonly groupNum = Object.keys(this.groupList).length;
  readonly palace = indexBy(this.rows('Palace'), ({ rebirth }) => rebirth);
  readonly yuangudic = this.table('Ancient');

  /** The palace for heroes of this rebirth: the highest one that lets them in. */
  getCfg(rebirth: number): PalaceCfg | undefined {
    return Object.values(this.palace).findLast((row) => row!.rebirth <= rebirth);
  }
}
