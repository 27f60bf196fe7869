import { BaseDB } from '../BaseDB';
import type { Table } from '../DD';
import { indexBy } from '../grouping';
import type { MountCfg } from './MountCfg';

export class MountDB extends BaseDB {
  /** Rows of the mount's levels: a table for each rank, by the level within the rank. The first rank has index 0. */
  readonly mountList: Table<MountCfg>[] = [];
  readonly huanhuaList = this.rows('MountChange');
  readonly fateList = indexBy(this.rows('MountFate'), ({ level }) => level);

  override init(): void {
    for (const row of this.rows('Mount')) (this.mountList[row.rate - 1] ??= {})[row.level] = row;
  }

  getMountCfg(rate: number, level: number): MountCfg | undefined {
    return this.mountList[rate - 1]?.[level];
  }
}
