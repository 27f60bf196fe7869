import { BaseDB } from '../BaseDB';
import { groupBy } from '../grouping';
import type { ShengtiCfg } from './ShengtiCfg';

export class ShengtiDB extends BaseDB {
  private readonly types = groupBy(this.rows('Shengti'), ({ type }) => type);
  private readonly tabs = [...new Set(this.rows('Shengti').map(({ type }) => type))].map(
    (type) => ({ name: this.types[type]![0]!.name, type }),
  );

  getTabs(): { name: string; type: number }[] {
    return this.tabs;
  }

  /** Returns the table row for a level of one of the holy body's lights. Level 0 has the values of level 1. */
  getCfg(type: number, level: number): ShengtiCfg | undefined {
    const levels = this.types[type];
    return level === 0 ? levels?.[0] : levels?.find((row) => row.level === level);
  }
}
