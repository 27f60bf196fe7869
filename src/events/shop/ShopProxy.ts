import type { CommodityDTO } from '#framework/net/messages.generated';
import { withoutNulls } from '#framework/values/lists';
import { $DD, type Table } from '#tables/DD';
import { groupBy, indexBy } from '#tables/grouping';
import { currencyOf, MoneyKind } from '#tables/items/MoneyKind';
import { purse } from '#tables/purse';
import type { MallCfg } from '#tables/shop/MallCfg';
import type { MallGoodsCfg } from '#tables/shop/MallGoodsCfg';
import { ShopId } from '#tables/shop/ShopId';

const MOST_AT_ONCE = 999;

const isForPoints = ({ moneyType }: MallGoodsCfg): boolean =>
  moneyType === MoneyKind.ARENA_POINTS || moneyType === MoneyKind.CONTRIBUTION;

/**
 * Goods of the shops and the hero's purchases. Tables are read on each access, because they are replaced after the
 * login.
 */
export class ShopProxy {
  /** Bought numbers of limited goods and of the mystery shop's goods, by goods id. */
  shopLimitData: Partial<Record<number, CommodityDTO>> = {};
  /** Number of times that the player has changed the mystery shop's goods today. */
  replyCount = 0;
  /** Time when the mystery shop changes its goods by itself, on the server's clock. */
  refreshTime = 0;
  private offers: readonly MallGoodsCfg[] = [];

  /** Goods of each shop. */
  get shopData(): Table<readonly MallGoodsCfg[]> {
    return { ...groupBy(this.rows, ({ shopType }) => shopType), [ShopId.MYSTERY]: this.offers };
  }

  /** Goods by item id. If several shops sell an item, those that take points instead of money are ignored. */
  get itemIdData(): Table<MallGoodsCfg> {
    const forPoints = this.rows.filter(isForPoints);
    const others = this.rows.filter((row) => !isForPoints(row));
    return indexBy([...forPoints, ...others], ({ itemId }) => itemId);
  }

  /** Shops in the order of their tabs. */
  get shopTypeData(): readonly MallCfg[] {
    const shops = Object.values($DD.Mall) as MallCfg[];
    return shops.sort((one, other) => one.position - other.position);
  }

  private get rows(): MallGoodsCfg[] {
    return Object.values($DD.MallGoods) as MallGoodsCfg[];
  }

  setOffers(records: readonly (CommodityDTO | null)[] = []): void {
    const offers = withoutNulls(records);
    for (const offer of offers) this.setBought(offer);
    this.offers = withoutNulls(offers.map(({ mallId }) => $DD.MallGoods[mallId] ?? null));
  }

  setBought(record: CommodityDTO): void {
    this.shopLimitData[Number(record.mallId)] = record;
  }

  boughtOf({ id }: MallGoodsCfg): number {
    return this.shopLimitData[id]?.buyCount ?? 0;
  }

  /** Returns the number of pieces that the hero can pay for at once. */
  getCanBuyCount({ moneyType, moneyNum }: MallGoodsCfg): number {
    const money = purse.count(currencyOf[moneyType] ?? '');
    return Math.min(MOST_AT_ONCE, Math.floor(money / moneyNum));
  }
}
