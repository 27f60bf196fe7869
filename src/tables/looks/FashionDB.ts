import { BaseDB } from '../BaseDB';
import type { Table } from '../DD';
import { groupBy } from '../grouping';
import { FazhenGroup } from './FazhenGroup';

export class FashionDB extends BaseDB {
  readonly huanwuList = this.rows('Phantommartial');
  readonly fashionList = this.rows('Fashion');
  readonly fabaoList = this.rows('Fabao');
  /** Formations of magic treasures by id. */
  readonly fazhenList: Table<FazhenGroup> = {};

  override init(): void {
    for (const [id, levels] of Object.entries(
      groupBy(this.rows('FabaoFate'), (row) => row.group),
    )) {
      this.fazhenList[id] = new FazhenGroup(levels!);
    }
  }
}
