import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { formatCNNumber } from '#framework/values/numberTexts';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { readPrice } from '#tables/items/readPrice';
import { updateItemSlot } from '#ui/items/itemSlots';
import { askToBuy } from '../frame/askToBuy';
import type { RaceHost, RaceSkin } from './RaceTabs';

const DIAMOND = 'ui://libbasic/10101';

const goodsOf = (gift = '') => singleton(GoodsConfigParse).getItemVOByArr(readPrice(gift));

/** Page with the items that are on sale while a race lasts. */
export class GiftPage {
  constructor(
    private readonly skin: RaceSkin,
    private readonly host: RaceHost,
  ) {
    const { m_giftList } = skin;
    m_giftList.itemRenderer = (index, row) => {
      const offer = host.model.gift[index]!;
      const { bg2 = '', gift, maxCount = 0, curCount = 0, discount = 0, def } = offer;
      row.m_txtName.text = bg2;
      row.m_txtLeft.text = `剩余数量:${maxCount - curCount}`;
      row.m_discount.m_txt.text = `${def}折`;
      row.m_btnBuy.icon = host.isCanDo ? DIAMOND : '';
      row.m_btnBuy.title = host.isCanDo ? formatCNNumber(discount) : '已过期';
      row.m_btnBuy.grayed = maxCount <= curCount;
      row.m_btnBuy.isShowRedPoint(host.canBuy(offer));
      updateItemSlot(goodsOf(gift), row.m_item);
    };
    m_giftList.onPartTap('m_btnBuy', (index) => this.buy(index));
  }

  private buy(index: number): void {
    const { host } = this;
    const { id = '', gift, discount = 0 } = host.model.gift[index]!;
    if (!host.isCanDo) showClientTips('已过期');
    else askToBuy(discount, goodsOf(gift)?.getName() ?? '', () => host.buy(id));
  }

  show(): void {
    this.skin.m_giftList.count = this.host.model.gift.length;
  }
}
