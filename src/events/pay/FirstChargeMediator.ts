import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { excutePayWay } from '#framework/pay/excutePayWay';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showClientTips } from '#framework/tips/SystemTips';
import { getResUrl } from '#tables/getResUrl';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { ChargeDB } from '#tables/shop/ChargeDB';
import { PayType } from '#tables/shop/PayType';
import { ignoreLateTap } from '#ui/ignoreLateTap';
import { updateItemSlot } from '#ui/items/itemSlots';
import { clearUIAvatar, createUIAvatar, type Showcase } from '#ui/showcase/createUIAvatar';
import { firstCharge } from './firstCharge';

/** Code of the text about the lowest price. The texts about the other prices follow. */
const FIRST_TIP = 8751;

/** Offer of the first top-up: its rewards, and its price tiers with their rebates. */
export class FirstChargeMediator extends screen('firstcharge', 'FirstCharge', {
  hasMaskShape: true,
}) {
  private readonly showcase: Showcase = {};

  override afterAllReady(): void {
    const { m_tiers, m_list } = this.skin;
    m_list.itemRenderer = (index, slot) => {
      updateItemSlot(singleton(GoodsConfigParse).getItemVOByArr(firstCharge()!.item[index]!), slot);
    };
    m_tiers.itemRenderer = (index, item) => {
      const [rmb, bonus, more] = firstCharge()!.rebate[index]!;
      item.m_btnBuy.title = `${rmb}元`;
      item.m_txtRebate.text = bonus + more;
      item.m_txtTip.text = CodeUtil.getMsg(FIRST_TIP + index);
      item.m_icon.url = getResUrl(`p/firstcharge/btn_${index}.png`);
    };
    m_tiers.onPartTap('m_btnBuy', buy);
    m_tiers.count = firstCharge()?.rebate.length ?? 0;
  }

  override awake(): void {
    // The screen may open by itself while the player is about to tap something else.
    ignoreLateTap();
    const offer = firstCharge();
    if (!offer) {
      showClientTips('没有首充数据');
      return;
    }
    const { m_list, m_figure } = this.skin;
    m_list.count = offer.item.length;
    const { type, uri, pos } = offer;
    createUIAvatar(type, uri, pos, m_figure.display, 'firstcharge', this.showcase);
  }

  override sleep(): void {
    clearUIAvatar(this.showcase);
  }
}

function buy(tier: number): void {
  const [rmb] = firstCharge()!.rebate[tier]!;
  const goods = singleton(ChargeDB).getShouChongID(tier + 1);
  excutePayWay(rmb, goods, `首充${rmb}元`, PayType.FIRST_TOP_UP);
}
