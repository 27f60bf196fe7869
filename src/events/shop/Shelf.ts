import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { getProxySync, mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { currencyOf, MoneyKind } from '#tables/items/MoneyKind';
import type { MallGoodsCfg } from '#tables/shop/MallGoodsCfg';
import { LimitType, ShopId } from '#tables/shop/ShopId';
import { acceptTap } from '#ui/acceptTap';
import { confirm } from '#ui/alert/confirm';
import { updateItemSlot2 } from '#ui/items/itemSlots';
import { inkFor } from './ink';
import { ShopProxy } from './ShopProxy';

type Row = Live<'shop', 'ShopItem'>;

/** Id of the question before a purchase. The game stores under it that the player does not want to be asked again. */
const PURCHASES_ALERT = 1;
/** Opacity of goods that the hero cannot buy yet. */
const LOCKED_ALPHA = 0.45;

/** Goods of the open shop, and their purchase. */
export class Shelf {
  private goods: readonly MallGoodsCfg[] = [];
  /** Goods by row of the list. A tap buys what the row shows, even if the list has changed since. */
  private readonly shown = new WeakMap<Row, MallGoodsCfg>();

  constructor(private readonly list: Live<'shop', 'Shop'>['m_list']) {
    list.itemRenderer = (index, row) => {
      const goods = this.goods[index]!;
      this.shown.set(row, goods);
      showGoods(row, goods);
    };
    list.onPartTap('m_btnBuy', (_, row) => acceptTap() && buy(this.shown.get(row)!));
  }

  show(goods: readonly MallGoodsCfg[] = []): void {
    this.goods = goods;
    this.list.count = goods.length;
  }
}

function showGoods(row: Row, goods: MallGoodsCfg): void {
  const item = singleton(GoodsConfigParse).getDaojuConfigByID(goods.itemId);
  const lack = lackFor(goods);
  const isSold = isOffer(goods) && singleton(ShopProxy).boughtOf(goods) > 0;
  updateItemSlot2(item, row.m_item, goods.num > 1 ? goods.num : 0);
  row.m_txtName.text = item?.name ?? goods.name;
  row.m_btnBuy.title = String(goods.moneyNum);
  row.m_btnBuy.icon = `ui://libbasic/${currencyOf[goods.moneyType]}`;
  row.m_btnBuy.visible = !lack && !isSold;
  row.m_btnBuy.grayed = isUsedUp(goods);
  row.m_txtNeed.text = lack;
  row.m_sold.visible = !lack && isSold;
  row.m_item.alpha = lack || isSold ? LOCKED_ALPHA : 1;
  row.m_discount.visible = goods.discount > 0;
  row.m_discount.m_txt.text = `${10 * goods.discount}折`;
  showLimit(row, goods);
}

/**
 * Returns whether the goods can be bought only once. This applies to the mystery shop, unless the goods have a limit of
 * their own.
 */
const isOffer = ({ shopType, limitType }: MallGoodsCfg): boolean =>
  shopType === ShopId.MYSTERY && limitType === LimitType.NONE;

function showLimit({ m_txtLimit, m_txtUsual }: Row, goods: MallGoodsCfg): void {
  const { limitType, limitNum, moneyNum, discount } = goods;
  m_txtLimit.visible = limitType !== LimitType.NONE;
  m_txtUsual.visible = !m_txtLimit.visible;
  m_txtUsual.text = discount > 0 ? `原价 ${Math.round(moneyNum / discount)}` : '不限购';
  const left = leftOf(goods);
  const span = limitType === LimitType.DAILY ? '今日' : '永久';
  m_txtLimit.text = `${span}限购 ${left}/${limitNum}`;
  m_txtLimit.color = inkFor(left > 0);
}

const leftOf = (goods: MallGoodsCfg): number =>
  Math.max(0, goods.limitNum - singleton(ShopProxy).boughtOf(goods));

/** Returns whether the player has bought all that the limit allows. */
const isUsedUp = (goods: MallGoodsCfg): boolean =>
  goods.limitType !== LimitType.NONE && leftOf(goods) === 0;

/** Returns the condition for a purchase that the hero does not meet yet, such as "3转 可购买". */
function lackFor({ vipLevel, transmigrationLevel }: MallGoodsCfg): string {
  const hero = Core.hero!;
  if (hero.vipLevel >= vipLevel && hero.xiuxianTitle >= transmigrationLevel) return '';
  return `${vipLevel > 0 ? `VIP${vipLevel}` : `${transmigrationLevel}转`} 可购买`;
}

function buy(goods: MallGoodsCfg): void {
  if (isUsedUp(goods)) {
    showClientTips('无可购买次数');
  } else if (goods.shopType === ShopId.MALL) {
    buySome(goods);
  } else if (goods.moneyType === MoneyKind.DIAMONDS) {
    const name = singleton(GoodsConfigParse).getDaojuConfigByID(goods.itemId)?.name ?? goods.name;
    const question = `是否确定花费${goods.moneyNum}元宝购买${name}？`;
    confirm(question, () => buyOne(goods), { okLabel: '确定', alertDefine: PURCHASES_ALERT });
  } else {
    buyOne(goods);
  }
}

function buySome(goods: MallGoodsCfg): void {
  if (singleton(ShopProxy).getCanBuyCount(goods) === 0) showClientTips('货币不足');
  else mediatorExec(ScreenId.ITEM_BUY, false, 'use', true, goods);
}

const buyOne = ({ id }: MallGoodsCfg): void =>
  getProxySync(ServiceId.SHOP)!.buyCommodity_C2S({ mallId: id, count: 1 });
