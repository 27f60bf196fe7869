import type { Live } from '#engine/ui/ui';
import { timerUtil } from '#framework/clock/timerUtil';
import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { CLOCK_FORMAT, DateUtils } from '#framework/time/DateUtils';
import { showClientTips } from '#framework/tips/SystemTips';
import { $DD } from '#tables/DD';
import { Currency } from '#tables/items/Currency';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { readPrice } from '#tables/items/readPrice';
import { purse } from '#tables/purse';
import { ShopId } from '#tables/shop/ShopId';
import { stepPrice } from '#tables/stepPrice';
import { acceptTap } from '#ui/acceptTap';
import { confirm } from '#ui/alert/confirm';
import { iconOf } from '#ui/items/itemSlots';
import type { Page } from '#ui/tabbedScreen';
import { inkFor } from './ink';
import { ShopProxy } from './ShopProxy';

const SECOND = 1000;

/** Page of the mystery shop, whose goods change at intervals, or at once for a price. */
export class MysteryPage implements Page {
  constructor(
    private readonly skin: Live<'shop', 'Shop'>,
    private readonly showGoods: () => void,
  ) {
    skin.m_btnRefresh.onClick(this.renew, this);
  }

  private get proxy(): ShopProxy {
    return singleton(ShopProxy);
  }

  private get shop() {
    return $DD.Mall[ShopId.MYSTERY]!;
  }

  private get price(): number {
    return stepPrice(this.shop.refreshMoney, this.proxy.replyCount + 1);
  }

  show(): void {
    this.showGoods();
    this.showCost();
    timerUtil.add(SECOND, this.tick, this);
    this.tick();
  }

  hide(): void {
    timerUtil.remove(SECOND, this.tick, this);
  }

  private tick(): void {
    const left = Math.max(0, this.proxy.refreshTime - DateUtils.serverTime);
    this.skin.m_txtTime.text = DateUtils.getCountdown(left, CLOCK_FORMAT);
    if (left > 0) return;
    this.hide();
    getProxySync(ServiceId.SHOP)!.getMall_C2S();
  }

  /** Shows what it costs to replace the goods at once: a ticket if the hero has one, otherwise diamonds. */
  @d_interest(Events.BAG_CHANGED)
  protected showCost(): void {
    const { m_txtCost, m_costIcon } = this.skin;
    const ticket = readPrice(this.shop.refreshItem);
    const hasTicket = purse.canPay(ticket);
    const [id, count] = hasTicket ? ticket : [Currency.DIAMOND, this.price];
    m_txtCost.text = hasTicket ? `${purse.count(id)}/${count}` : count;
    m_txtCost.color = inkFor(purse.canPay([id, count]));
    m_costIcon.url = hasTicket
      ? iconOf(singleton(GoodsConfigParse).getDaojuConfigByID(id)!)
      : `ui://libbasic/${id}`;
  }

  private renew(): void {
    if (!acceptTap()) return;
    const { refreshLimit, refreshItem } = this.shop;
    const left = refreshLimit - this.proxy.replyCount;
    const ask = () => getProxySync(ServiceId.SHOP)!.refreshStore_C2S();
    if (refreshLimit > 0 && left <= 0) {
      showClientTips('今日刷新次数已达上限');
    } else if (purse.canPay(readPrice(refreshItem))) {
      ask();
    } else {
      const question = `是否确定花费${this.price}元宝刷新神秘商店？`;
      const tries = refreshLimit > 0 ? `\r今日可刷新次数:${left}/${refreshLimit}` : '';
      confirm(question + tries, ask);
    }
  }
}
