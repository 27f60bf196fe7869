import { proxyExec } from '#framework/core/Facade';
import type { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { currencyOf } from '#tables/items/MoneyKind';
import type { MallGoodsCfg } from '#tables/shop/MallGoodsCfg';
import { upperFeatures } from '#world/upperFeatures';
import { CountChoice } from './CountChoice';
import { updateItemSlot2 } from './itemSlots';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.ITEM_BUY]: ItemBuyMediator;
  }
}

/** Popup that buys several pieces of an item in the shop. */
export class ItemBuyMediator extends screen('itemuse', 'ItemBuy', { hasMaskShape: true }) {
  private choice!: CountChoice;
  private goods!: MallGoodsCfg;

  override afterAllReady(): void {
    this.choice = new CountChoice(this.skin, (count) => {
      this.skin.m_btn_use.title = String(count * this.goods.moneyNum);
    });
    this.skin.m_btn_use.onClick(this.buy, this);
  }

  use(goods: MallGoodsCfg): void {
    const { skin } = this;
    const cfg = singleton(GoodsConfigParse).getDaojuConfigByID(goods.itemId)!;
    this.goods = goods;
    updateItemSlot2(cfg, skin.m_slot, 1, { tips: false });
    skin.m_btn_use.icon = `ui://libbasic/${currencyOf[goods.moneyType]}`;
    skin.m_txt_name.text = cfg.name;
    skin.m_txt_des.text = cfg.describe;
    this.choice.offer(maxPurchase(goods), 1);
  }

  private buy(): void {
    const request = { mallId: this.goods.id, count: this.choice.count };
    proxyExec(ServiceId.SHOP, 'buyCommodity_C2S', request);
    this.close();
  }
}

/** Returns the number of pieces that the hero can pay for and may still buy. */
function maxPurchase(goods: MallGoodsCfg): number {
  const { shopProxy } = upperFeatures;
  const affordable = shopProxy?.getCanBuyCount(goods) ?? 0;
  if (goods.limitType <= 0) return affordable;
  const bought = shopProxy?.shopLimitData[goods.id]?.buyCount ?? 0;
  return Math.min(affordable, goods.limitNum - bought);
}
