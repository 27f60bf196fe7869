import { BaseDB } from '../BaseDB';
import type { LevelBagCfg } from './LevelBagCfg';

/** Gifts for signing, for staying and for growing. */
export class WelfareDB extends BaseDB {
  readonly cells = this.table('Signin');
  readonly online = this.table('Online');
  readonly levels = this.table('LevelBag');
  private readonly cellList = this.rows('Signin');
  private readonly onlineList = this.rows('Online');
  private readonly levelList = this.rows('LevelBag');

  /** The days of the calendar. */
  getCellList() {
    return this.cellList;
  }

  getOnlineList() {
    return this.onlineList;
  }

  /** Those that wait stand on top. */
  getLevelList(): LevelBagCfg[] {
    return this.levelList.sort((one, other) => one.state - other.state);
  }
}
