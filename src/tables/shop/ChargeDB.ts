import { BaseDB } from '../BaseDB';
import { indexGroups } from '../grouping';

type Id = number | string;

const Goods = { CHARGE: 1, CARD: 2, FUND: 3, FIRST_CHARGE: 4, VALUE_GIFT: 5, GIFT_BAG: 6 };

/** Under which id the operator sells something. What he has no id for keeps the game's own. */
export class ChargeDB extends BaseDB {
  private readonly ids = indexGroups(
    this.rows('PlatformIds'),
    ({ type }) => type,
    ({ index }) => index,
  );

  getID(type: number, index: Id): Id {
    return this.ids[type]?.[index]?.id ?? index;
  }

  getChongzhiID(index: Id): Id {
    return this.getID(Goods.CHARGE, index);
  }

  getTeQuanID(index: Id): Id {
    return this.getID(Goods.CARD, index);
  }

  getJiJinID(index: Id): Id {
    return this.getID(Goods.FUND, index);
  }

  getShouChongID(index: Id): Id {
    return this.getID(Goods.FIRST_CHARGE, index);
  }

  getChaozhiGiftID(index: Id): Id {
    return this.getID(Goods.VALUE_GIFT, index);
  }

  getVQChargeBagID(index: Id): Id {
    return this.getID(Goods.GIFT_BAG, index);
  }
}
