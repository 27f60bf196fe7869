import type { Failure } from '../types';
import { PlatformService } from './PlatformService';

/** Requests order ids from the operator's payment service. The caller signs the order. */
export class PlatformRechargeService extends PlatformService {
  __Recharge(
    accountid: string,
    serverid: string | number,
    roleid: string | number,
    rolename: string,
    price: number,
    itemid: string | number,
    sign: string,
    success?: () => void,
    failure?: Failure,
  ): void {
    const fields = { accountid, serverid, roleid, rolename, price, sign, itemid };
    this.ask('Pay', 'getOrderId', fields, () => success?.(), failure);
  }
}
