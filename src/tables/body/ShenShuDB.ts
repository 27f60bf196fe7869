import { BaseDB } from '../BaseDB';
import type { Table } from '../DD';
import { ShenShuGroup } from './ShenShuGroup';

export class ShenShuDB extends BaseDB {
  readonly shenShuGroup: Table<ShenShuGroup> = {};
  groupCount = 0;

  override init(): void {
    for (const row of this.rows('Shenshu')) {
      const group = (this.shenShuGroup[row.type] ??= new ShenShuGroup(row.type));
      group.levels[row.level] = row;
    }
    this.groupCount = Object.keys(this.shenShuGroup).length;
    this.handOut(
      'Shenjue',
      (book) => this.shenShuGroup[book.type],
      (group, book) => (group.parts[book.type1] ??= []).push(book),
    );
  }
}
