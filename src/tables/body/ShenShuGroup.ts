import type { Table } from '../DD';
import type { ShenjueCfg } from './ShenjueCfg';
import type { ShenshuCfg } from './ShenshuCfg';

/** A divine art. It consists of four books with levels of their own. The level of the art depends on theirs. */
export class ShenShuGroup {
  level = 0;
  readonly max = 4;
  /** Id of the table row for the current level of each book. A book of level 0 has none. */
  readonly part: Table<number> = {};
  readonly levels: Table<ShenshuCfg> = {};
  readonly parts: Table<ShenjueCfg[]> = {};

  constructor(readonly type: number) {}

  get levelInfo(): ShenshuCfg | undefined {
    return this.levels[this.level];
  }

  get nextLevelInfo(): ShenshuCfg | undefined {
    return this.levels[this.level + 1];
  }

  getCurPartInfo(part: number): ShenjueCfg | undefined {
    return this.parts[part]?.find(({ id }) => id === this.part[part]);
  }

  getNextPartInfo(part: number): ShenjueCfg | undefined {
    return this.parts[part]?.[this.getCurPartInfo(part)?.level ?? 0];
  }

  /** Returns how many books have reached a level. */
  getLimitLevelCount(level: number): number {
    const books = Array.from({ length: this.max }, (_, index) => this.getCurPartInfo(index + 1));
    return books.filter((book) => (book?.level ?? 0) >= level).length;
  }
}
