import { BaseDB } from '../BaseDB';
import { groupBy, indexBy } from '../grouping';
import type { PalaceCfg } from './PalaceCfg';

export class FubenMaterialsDB extends BaseDB {
  readonly cailiaoList = this.table('Materials');
  readonly groupList = groupBy(this.rows('Materials'), ({ type }) => type);
  readonly groupNum = Object.keys(this.groupList).length;
  readonly palace = indexBy(this.rows('Palace'), ({ rebirth }) => rebirth);
  readonly yuangudic = this.table('Ancient');

  /** Returns the treasure palace with the best rewards that a hero with this number of breakthroughs can enter. */
  getCfg(rebirth: number): PalaceCfg | undefined {
    return Object.values(this.palace).findLast((row) => row!.rebirth <= rebirth);
  }
}
