import { BaseDB } from '../BaseDB';
import type { LevelBagCfg } from './LevelBagCfg';

/** Index of the rewards for signing in, for online time and for levels. */
export class WelfareDB extends BaseDB {
  readonly cells = this.table('Signin');
  readonly online = this.table('Online');
  readonly levels = this.table('LevelBag');
  private readonly cellList = this.rows('Signin');
  private readonly onlineList = this.rows('Online');
  private readonly levelList = this.rows('LevelBag');

  /** Returns the days of the sign-in calendar. */
  getCellList() {
    return this.cellList;
  }

  getOnlineList() {
    return this.onlineList;
  }

  /** Returns the level rewards, claimable ones first. */
  getLevelList(): LevelBagCfg[] {
    return this.levelList.sort((one, other) => one.state - other.state);
  }
}
