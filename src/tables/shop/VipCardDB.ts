import { BaseDB } from '../BaseDB';

export class VipCardDB extends BaseDB {
  readonly cards = this.table('PrivilegeCard');
  readonly cardsArr = this.rows('PrivilegeCard');
}
