import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { readPrice } from '#tables/items/readPrice';
import { acceptTap } from '#ui/acceptTap';
import { confirm } from '#ui/alert/confirm';
import { iconOf, updateItemSlot } from '#ui/items/itemSlots';
import { openItemTips } from '#ui/items/openItemTips';
import type { Page } from '#ui/tabbedScreen';
import type { FestivalSkin } from './BossPage';
import { VQFestivalModel } from './VQFestivalModel';

const ENOUGH = 0x2f7d32;
const TOO_FEW = 0xff0000;
/** Id of the question before a purchase. The game stores under it that the player does not want to be asked again. */
const SALES_ALERT = 5;

const goodsOf = (text: string) => singleton(GoodsConfigParse).getItemVOByArr(readPrice(text));

/** Page with bags of items, which players buy with the festival's own currency. */
export class BagPage implements Page {
  constructor(private readonly skin: FestivalSkin) {
    const { m_bagList } = skin;
    m_bagList.itemRenderer = (index, row) => {
      const { model, money } = this;
      const { itemId, maxCount, curCount, price } = model.bagDatas[index]!;
      const goods = goodsOf(itemId);
      row.m_txtName.text = goods?.getName() ?? '';
      updateItemSlot(goods, row.m_item);
      row.m_txtLeft.text = `剩余数量:${maxCount - curCount}`;
      row.m_btnBuy.title = model.isCanDo ? '购买' : '已过期';
      row.m_btnBuy.icon = model.isCanDo && money ? iconOf(money) : '';
      row.m_btnBuy.grayed = maxCount <= curCount;
      row.m_txtPrice.text = `${model.userMoney}/${price}`;
      row.m_txtPrice.color = model.userMoney >= price ? ENOUGH : TOO_FEW;
    };
    m_bagList.onPartTap('m_btnBuy', (index) => acceptTap() && this.buy(index));
    m_bagList.onPartTap('m_txtPrice', () => {
      const money = goodsOf(this.model.moneyId);
      if (money) openItemTips(money, { showWay: true });
    });
  }

  private get model(): VQFestivalModel {
    return singleton(VQFestivalModel);
  }

  private get money() {
    return singleton(GoodsConfigParse).getDaojuConfigByID(this.model.moneyId);
  }

  show(): void {
    this.skin.m_picture.url = this.model.picture('title_gift.jpg');
    const service = getProxySync(ServiceId.VQ_FESTIVAL);
    service?.getBag_C2S();
    service?.detailInfo_C2S();
  }

  @d_interest(Events.VQ_FESTIVAL_BAGS_LOADED)
  protected showBags(): void {
    this.skin.m_bagList.count = this.model.bagDatas.length;
  }

  private buy(index: number): void {
    const { model, money } = this;
    const { itemId, price, bagId } = model.bagDatas[index]!;
    if (!model.isCanDo) {
      showClientTips('已过期');
      return;
    }
    const name = goodsOf(itemId)?.getName() ?? '';
    confirm(
      `是否确定花费${price}${money?.name ?? ''}购买${name}？`,
      () => getProxySync(ServiceId.VQ_FESTIVAL)?.buyBag_C2S(bagId),
      { okLabel: '确定', alertDefine: SALES_ALERT },
    );
  }
}
