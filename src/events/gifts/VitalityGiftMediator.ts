import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { getResUrl } from '#tables/getResUrl';
import { Currency } from '#tables/items/Currency';
import { confirm } from '#ui/alert/confirm';
import { VitalityModel } from '../../growth/goals/VitalityModel';
import { EventClock } from '../frame/EventClock';
import { showRewards } from '../frame/rewards';
import { VitalityGiftModel } from './VitalityGiftModel';
import type { ZeroBagService } from './ZeroBagService';

/** Popup of an offer whose price falls the more goals the player reaches on the day. */
export class VitalityGiftMediator extends screen('vitalitygift', 'VitalityGift', {
  hasMaskShape: true,
}) {
  @d_dependProxy(ServiceId.ZERO_BAG) service!: ZeroBagService;
  private clock!: EventClock;

  private get model(): VitalityGiftModel {
    return singleton(VitalityGiftModel);
  }

  override afterAllReady(): void {
    const { m_bg, m_txtTime, m_btnBuy, m_btnAdd } = this.skin;
    m_bg.url = getResUrl('p/vitalitygift/bg.png');
    m_btnBuy.icon = `ui://libbasic/${Currency.DIAMOND}`;
    this.clock = new EventClock(m_txtTime, () => this.model.endTime);
    m_btnBuy.onClick(this.buy, this);
    m_btnAdd.onClick(() => Core.charge());
  }

  override awake(): void {
    this.clock.start();
    this.refresh();
  }

  override sleep(): void {
    this.clock.stop();
  }

  @d_interest(Events.VITALITY_GIFT_CHANGED)
  @d_interest(Events.DAILY_TASKS_CHANGED)
  protected refresh(): void {
    const { m_list, m_txtTip, m_txtActivity, m_btnBuy, m_got } = this.skin;
    const { endTime, reward, tip, actId, rewardList, cost } = this.model;
    if (endTime <= 0) {
      this.close();
      return;
    }
    showRewards(m_list, reward);
    m_txtTip.text = tip;
    m_txtActivity.text = `当前活跃值：${singleton(VitalityModel).activity}`;
    m_got.visible = rewardList.includes(actId);
    m_btnBuy.visible = !m_got.visible;
    m_btnBuy.title = String(cost);
  }

  private buy(): void {
    const { cost, actId } = this.model;
    const { activity } = singleton(VitalityModel);
    const extra = Math.max(0, cost - activity);
    confirm(`当前拥有${activity}活跃度，购买礼包需要额外支付${extra}元宝是否购买礼包`, () =>
      this.service.zeroBagBuy_C2S(actId),
    );
  }
}
