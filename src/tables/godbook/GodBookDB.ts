import { BaseDB } from '../BaseDB';
import type { GodbookCfg } from './GodbookCfg';

export class GodBookDB extends BaseDB {
  readonly gods = this.table('Godbook');
  /** The best quality first; screens may sort it anew. */
  readonly godsArr = this.rows('Godbook').sort((a, b) => b.quality - a.quality);

  override init(): void {
    for (const level of this.rows('GodBookUpgrade')) {
      const god = this.ownerOf(level, this.gods[level.GodBookID]);
      if (god) god.levels[level.level] = level;
    }
    for (const fate of this.rows('GodBookFate')) {
      this.ownerOf(fate, this.gods[fate.supremeID])?.fate.push(fate);
    }
  }

  getAcitiveGod(): GodbookCfg[] {
    return this.godsArr.filter(({ isActivite }) => isActivite);
  }
}
