import { BaseDB } from '../BaseDB';
import type { RankCfg } from './RankCfg';

export class RankDB extends BaseDB {
  private readonly tabs = this.rows('Rank').sort((a, b) => a.sorting - b.sorting);

  getTabs(): RankCfg[] {
    return this.tabs;
  }
}
