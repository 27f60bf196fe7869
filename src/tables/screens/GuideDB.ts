import { BaseDB } from '../BaseDB';
import type { Table } from '../DD';
import { groupBy } from '../grouping';
import { GuideGroup } from './GuideGroup';

export class GuideDB extends BaseDB {
  readonly guideDic = this.table('Guide');
  readonly guideGroup: Table<GuideGroup> = {};

  override init(): void {
    const grouped = this.rows('Guide').filter(({ group }) => group > 0);
    for (const [id, steps] of Object.entries(groupBy(grouped, ({ group }) => group))) {
      this.guideGroup[id] = new GuideGroup(steps!);
    }
  }
}
