import { d_dependProxy } from '#framework/core/FHost';
import type { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { getColorValueByIndex } from '#framework/text/colours';
import { Currency } from '#tables/items/Currency';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { currencyOf } from '#tables/items/MoneyKind';
import { updateItemSlot2 } from '#ui/items/itemSlots';
import { ShopProxy } from './ShopProxy';
import type { ShopService } from './ShopService';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.VAVEZ_BUY]: VavezBuyMediator;
  }
}

/** Popup that sells one piece of a missing item without a visit to the shop. */
export class VavezBuyMediator extends screen('quickbuy', 'VavezBuy', { hasMaskShape: true }) {
  @d_dependProxy(ServiceId.SHOP) service!: ShopService;
  private purchase: (() => void) | undefined;

  override afterAllReady(): void {
    this.skin.m_btn_buy.onClick(() => {
      const { purchase } = this;
      if (!purchase) return;
      this.close();
      purchase();
    });
  }

  override sleep(): void {
    this.purchase = undefined;
  }

  /** Offers an item at the shop's price. */
  buy(itemId: string): void {
    const goods = singleton(ShopProxy).itemIdData[itemId];
    const mallId = goods?.id;
    const buy = mallId && (() => this.service.buyCommodity_C2S({ mallId, count: 1 }));
    this.offer(itemId, goods?.moneyNum, currencyOf[goods?.moneyType ?? 0], buy || undefined);
  }

  /** Offers an item at a price in diamonds. `callback` makes the purchase. */
  buy2(itemId: string, price: number, callback: () => void, receiver?: unknown, tip = ''): void {
    this.offer(itemId, price, Currency.DIAMOND, () => callback.call(receiver), tip);
  }

  private offer(
    itemId: string,
    price: number | undefined,
    money: string | undefined,
    purchase: (() => void) | undefined,
    tip = '',
  ): void {
    const { m_slot, m_txt_name, m_txt_des, m_txt_tip, m_btn_buy } = this.skin;
    const item = singleton(GoodsConfigParse).getDaojuConfigByID(itemId);
    updateItemSlot2(item, m_slot);
    m_txt_name.text = item?.name ?? '';
    m_txt_name.color = getColorValueByIndex(item?.rareLevel ?? 1);
    m_txt_des.text = item?.describe ?? '';
    m_txt_tip.text = tip;
    m_btn_buy.visible = purchase !== undefined;
    m_btn_buy.title = String(price ?? '');
    m_btn_buy.icon = money ? `ui://libbasic/${money}` : '';
    this.purchase = purchase;
  }
}
