import { BaseDB } from '../BaseDB';

export class CampBattleDB extends BaseDB {
  readonly tribeBattleCfg = this.table('TribeBattle')[1];
}
