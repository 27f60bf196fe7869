import { BaseDB } from '../BaseDB';

export class RechargeDB extends BaseDB {
  readonly chargeCfgList = this.rows('Charge');
}
