import { BaseDB } from '../BaseDB';
import type { GodbookCfg } from './GodbookCfg';

export class GodBookDB extends BaseDB {
  readonly gods = this.table('Godbook');
  /** All gods, the rarest first. Screens may sort the list again. */
  readonly godsArr = this.rows('Godbook').sort((a, b) => b.quality - a.quality);

  override init(): void {
    // Several indexes may exist in one process. They share the rows, so the lists of bonds must start empty.
    for (const god of this.godsArr) god.fate.length = 0;
    this.handOut(
      'GodBookUpgrade',
      (level) => this.gods[level.GodBookID],
      (god, level) => {
        god.levels[level.level] = level;
      },
    );
    this.handOut(
      'GodBookFate',
      (fate) => this.gods[fate.supremeID],
      (god, fate) => god.fate.push(fate),
    );
  }

  getAcitiveGod(): GodbookCfg[] {
    return this.godsArr.filter(({ isActivite }) => isActivite);
  }
}
