import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { CLOCK_FORMAT, DateUtils } from '#framework/time/DateUtils';
import { showClientTips } from '#framework/tips/SystemTips';
import { getResUrl } from '#tables/getResUrl';
import { Currency } from '#tables/items/Currency';
import { confirm } from '#ui/alert/confirm';
import { showRewards } from '../frame/rewards';
import { endOf, TimeLimitBagProxy } from './TimeLimitBagProxy';
import type { TimeLimitBagService } from './TimeLimitBagService';

/** Id of the text with the VIP level that the purchase requires, such as "VIP3解锁". */
const VIP_OPENS = 4504;

/** Popup of the bag that is on offer at the moment. */
export class TimelimitbagMediator extends screen('timelimitbag', 'Timelimitbag', {
  hasMaskShape: true,
}) {
  @d_dependProxy(ServiceId.TIME_LIMIT_BAG) service!: TimeLimitBagService;

  private get bags(): TimeLimitBagProxy {
    return singleton(TimeLimitBagProxy);
  }

  override afterAllReady(): void {
    this.skin.m_btnBuy.icon = `ui://libbasic/${Currency.DIAMOND}`;
    this.skin.m_btnBuy.onClick(this.buy, this);
  }

  override awake(): void {
    this.refresh();
    this.eachSecond();
  }

  /** Refreshes the popup, because another bag may have replaced this one. */
  @d_interest(Events.CURRENT_TIME_LIMIT_BAG_CHANGED)
  protected refresh(): void {
    const bag = this.bags.curTimeLimitBag;
    if (!bag) return;
    const { skin } = this;
    skin.m_bg.url = getResUrl(`p/timelimitbag/${bag.bg}.png`);
    skin.m_picture.url = getResUrl(`p/timelimitbag/${bag.icon}.png`);
    skin.m_txtVip.text = `VIP${bag.vip} 可购买`;
    skin.m_txtVip.visible = bag.vip > 0;
    skin.m_discount.m_txt.text = `${bag.discount}折`;
    skin.m_btnBuy.title = String(bag.buyCost);
    showRewards(skin.m_list, bag.rewards);
  }

  override eachSecond(): void {
    const bag = this.bags.curTimeLimitBag;
    const left = bag ? endOf(bag) - DateUtils.serverTime : 0;
    if (left > 0) {
      this.skin.m_txtTime.text = `限时：${DateUtils.getCountdown(left, CLOCK_FORMAT)}`;
      return;
    }
    this.bags.checkCurTimeLimitBag();
    this.close();
  }

  /**
   * Asks whether to buy the visible bag. A yes buys this bag, even if another one has replaced it on the screen by
   * then.
   */
  private buy(): void {
    const bag = this.bags.curTimeLimitBag;
    if (!bag) return;
    const { id, vip, buyCost } = bag;
    if (Core.hero!.vipLevel < vip) showClientTips(VIP_OPENS, vip);
    else {
      const buy = () => this.service.timeLimitBag_Buy_C2S({ id });
      confirm(`是否确定花费${buyCost}元宝购买礼包？`, buy, { okLabel: '确定' });
    }
  }
}
