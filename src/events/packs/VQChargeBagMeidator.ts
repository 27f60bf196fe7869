import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { ChargeBagDTO } from '#framework/net/messages.generated';
import { excutePayWay } from '#framework/pay/excutePayWay';
import { showClientTips } from '#framework/tips/SystemTips';
import { ChargeDB } from '#tables/shop/ChargeDB';
import { PayType } from '#tables/shop/PayType';
import { showRewards } from '../frame/rewards';
import { VQChargeBagModel } from './VQChargeBagModel';

/** Number of items in the popup's upper row. */
const UPPER_ROW_ITEMS = 2;

/** Popup of a bag that can be bought once for real money. */
export class VQChargeBagMeidator extends screen('vqchargebag', 'VQChargeBag', {
  hasMaskShape: true,
}) {
  /** The bag whose price is visible on the button. */
  private bag: ChargeBagDTO | undefined;

  override afterAllReady(): void {
    this.skin.m_btnBuy.onClick(() => this.bag && buy(this.bag));
  }

  override awake(): void {
    this.refresh();
  }

  @d_interest(Events.VQ_CHARGE_BAG_CHANGED)
  protected refresh(): void {
    const { m_btnBuy, m_txtName, m_list1, m_list2 } = this.skin;
    const [bag] = singleton(VQChargeBagModel).list;
    this.bag = bag;
    m_btnBuy.enabled = bag?.state === 0;
    if (!bag) return;
    const { reward = [], state, money, bagName } = bag;
    m_btnBuy.title = state === 0 ? `${money}元购买` : '已购买';
    m_txtName.text = bagName;
    showRewards(m_list1, reward.slice(0, UPPER_ROW_ITEMS));
    showRewards(m_list2, reward.slice(UPPER_ROW_ITEMS));
  }
}

function buy({ state, money, bagName }: ChargeBagDTO): void {
  if (state !== 0) {
    showClientTips('已购买');
    return;
  }
  const goods = singleton(ChargeDB).getVQChargeBagID(money);
  excutePayWay(money, goods, `购买${bagName}`, PayType.PAID_BAG, money);
}
