import { BaseDB } from '../BaseDB';
import { indexGroups } from '../grouping';
import { PayType } from './PayType';

type Id = number | string;

/** Index of the ids under which the payment operator knows the goods. Goods without such an id keep the game's own. */
export class ChargeDB extends BaseDB {
  private readonly ids = indexGroups(
    this.rows('PlatformIds'),
    ({ type }) => type,
    ({ index }) => index,
  );

  private getID(type: number, index: Id): Id {
    return this.ids[type]?.[index]?.id ?? index;
  }

  getChongzhiID(index: Id): Id {
    return this.getID(PayType.TOP_UP, index);
  }

  getTeQuanID(index: Id): Id {
    return this.getID(PayType.CARD, index);
  }

  getJiJinID(index: Id): Id {
    return this.getID(PayType.FUND, index);
  }

  getShouChongID(index: Id): Id {
    return this.getID(PayType.FIRST_TOP_UP, index);
  }

  getChaozhiGiftID(index: Id): Id {
    return this.getID(PayType.VALUE_PACK, index);
  }

  getVQChargeBagID(index: Id): Id {
    return this.getID(PayType.PAID_BAG, index);
  }
}
