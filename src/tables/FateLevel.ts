import type { ItemCount } from './columns';
import { TableRecord } from './record';

/** Returns the level of a magic treasure or a kind of spirit pets, or undefined if the hero doesn't own it. */
export type LevelOf = (member: number) => number | undefined;

/** One level of a group of magic treasures or spirit pets that strengthen each other. */
export class FateLevel extends TableRecord {
  declare readonly fzLv: number;
  declare readonly group: number;
  declare readonly name: string;
  /** Ids of the magic treasures or kinds of spirit pets in the group. */
  declare readonly fabao: readonly number[];
  declare readonly item: ItemCount;
  declare readonly level: number;

  /**
   * Returns how many treasures or spirit pets are advanced enough for this level of their group. The first level only
   * requires the hero to own them.
   */
  countReady(levelOf: LevelOf): number {
    const least = this.fzLv === 1 ? 1 : this.level;
    return this.fabao.filter((member) => (levelOf(member) ?? 0) >= least).length;
  }

  isReady(levelOf: LevelOf): boolean {
    return this.countReady(levelOf) === this.fabao.length;
  }

  /** Price of this level of the group. The first one is free. */
  get price(): readonly ItemCount[] {
    return this.fzLv === 1 ? [] : [this.item];
  }
}
