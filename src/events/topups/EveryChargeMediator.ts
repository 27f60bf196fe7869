import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { appendPNG } from '#framework/util/resourceNames';
import { RewardState } from '#tables/event/RewardState';
import { getResUrl } from '#tables/getResUrl';
import { showRewards } from '../frame/rewards';
import { EveryChargeModel } from './EveryChargeModel';
import type { EveryChargeService } from './EveryChargeService';

const picture = (name: string) => getResUrl(`p/dailycharge/${appendPNG(name)}`);

/** Popup with the reward for the first top-up of the day. */
export class EveryChargeMediator extends screen('everycharge', 'EveryCharge', {
  hasMaskShape: true,
}) {
  @d_dependProxy(ServiceId.EVERY_CHARGE) service!: EveryChargeService;

  override afterAllReady(): void {
    const { m_btnGet, m_btnCharge } = this.skin;
    for (const button of [m_btnGet, m_btnCharge]) button.onClick(this.act, this);
  }

  override awake(): void {
    this.showReward();
  }

  private act(): void {
    const isOpen = singleton(EveryChargeModel).state === RewardState.OPEN;
    if (isOpen) Core.charge(ScreenId.EVERY_CHARGE);
    else this.service.rechargeDailyGetAward_C2S();
  }

  @d_interest(Events.EVERY_CHARGE_LOADED)
  protected showReward(): void {
    const { m_bg, m_icon, m_txtMoney, m_list } = this.skin;
    const { config } = singleton(EveryChargeModel);
    if (!config) {
      this.close();
      return;
    }
    m_bg.url = picture(config.bg);
    m_icon.url = picture(config.icon);
    m_txtMoney.text = `${config.money}元`;
    showRewards(m_list, config.reward);
    this.showState();
  }

  @d_interest(Events.EVERY_CHARGE_CHANGED)
  protected showState(): void {
    const { m_btnGet, m_btnCharge } = this.skin;
    const isReady = singleton(EveryChargeModel).state === RewardState.READY;
    m_btnGet.visible = isReady;
    m_btnGet.isShowRedPoint(isReady);
    m_btnCharge.visible = !isReady;
  }
}
