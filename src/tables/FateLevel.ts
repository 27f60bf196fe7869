import type { ItemCount } from './columns';
import { TableRecord } from './record';

/** Of a treasure, or of a kind of spirits; none of one that nobody owns. */
export type LevelOf = (member: number) => number | undefined;

/** One level of a group of treasures or spirits, which make one another stronger. */
export class FateLevel extends TableRecord {
  declare readonly fzLv: number;
  declare readonly group: number;
  declare readonly name: string;
  /** The members. */
  declare readonly fabao: readonly number[];
  declare readonly item: ItemCount;
  declare readonly level: number;

  /** How many members are far enough. The first level only asks for all of them, and whoever is owned has level 1. */
  countReady(levelOf: LevelOf): number {
    const least = this.fzLv === 1 ? 1 : this.level;
    return this.fabao.filter((member) => (levelOf(member) ?? 0) >= least).length;
  }

  isReady(levelOf: LevelOf): boolean {
    return this.countReady(levelOf) === this.fabao.length;
  }

  /** The first level costs nothing more than its members. */
  get price(): readonly ItemCount[] {
    return this.fzLv === 1 ? [] : [this.item];
  }
}
