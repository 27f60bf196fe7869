import { sineOut } from '#engine/time/ease';
import type { Live } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { platformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { substitute } from '#framework/values/texts';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { updateItemSlot } from '#ui/items/itemSlots';
import type { Page } from '#ui/tabbedScreen';
import { showClaimed } from '../frame/rewards';
import { AllActivityModel } from './AllActivityModel';
import type { RechargeWheelService } from './RechargeWheelService';

const DEGREES_A_FIELD = 36;
const TWO_TURNS = 720;

/** Page of the lucky wheel with ten prizes. */
export class WheelPage implements Page {
  private hasToldChances = false;
  private isTurning = false;

  constructor(
    private readonly skin: Live<'allactivity', 'AllActivity'>,
    private readonly service: RechargeWheelService,
  ) {
    skin.m_btnSpin.onClick(() => service.rechargeWheelGetReward_C2S());
  }

  private get model(): AllActivityModel {
    return singleton(AllActivityModel);
  }

  show(): void {
    this.skin.m_light.rotation = 0;
    if (this.model.wheelitem) this.refresh();
    this.service.rechargeWheelGetInfo_C2S();
    if (!this.hasToldChances && !platformFlags().isAndroidMicro) {
      mediatorExec(ScreenId.LABA, true, 'showNotice', true, '前往官网可查看相关概率公告');
    }
    this.hasToldChances = true;
  }

  /** Ends a running spin and shows its prize at once. */
  hide(): void {
    if (!this.isTurning) return;
    Global.removeTweens(this.skin.m_light);
    this.stopped();
  }

  @d_interest(Events.RECHARGE_WHEEL_LOADED)
  protected refresh(): void {
    const { reward = [] } = this.model.wheelitem ?? {};
    const { skin } = this;
    const { m_slot0, m_slot1, m_slot2, m_slot3, m_slot4 } = skin;
    const { m_slot5, m_slot6, m_slot7, m_slot8, m_slot9 } = skin;
    const slots = [m_slot0, m_slot1, m_slot2, m_slot3, m_slot4];
    slots.push(m_slot5, m_slot6, m_slot7, m_slot8, m_slot9);
    for (const [index, slot] of slots.entries()) {
      const { key = '', value = 0 } = reward[index] ?? {};
      updateItemSlot(singleton(GoodsConfigParse).getItemVOByArr([key, value]), slot);
    }
    this.showSpins();
  }

  @d_interest(Events.ALL_ACTIVITY_RECHARGE_CHANGED)
  protected showSpins(): void {
    const { availableCount, wheelitem, wheelMoney, rechargeMoney } = this.model;
    const { m_txtCount, m_txtTips, m_btnSpin } = this.skin;
    const condition = substitute(wheelitem?.name ?? '', wheelMoney);
    m_txtCount.text = `剩余次数:${availableCount}`;
    m_txtTips.text = `${condition}\n已充值：${rechargeMoney}元`;
    m_btnSpin.isShowRedPoint(availableCount > 0, true, -10, 10);
  }

  @d_interest(Events.RECHARGE_WHEEL_DRAWN)
  protected turn(): void {
    const { wheelitem, wheelReward } = this.model;
    const { m_light, m_btnSpin } = this.skin;
    const field = (wheelitem?.reward ?? []).findIndex(
      (prize) => prize?.key === wheelReward?.key && prize?.value === wheelReward?.value,
    );
    const place = Math.max(0, field);
    const { rotation: from } = m_light;
    const rotation = from + TWO_TURNS + DEGREES_A_FIELD * place - (from % 360);
    this.isTurning = true;
    m_btnSpin.enabled = false;
    this.showSpins();
    Global.getTween(m_light)
      .to({ rotation }, 600 + 30 * place, sineOut)
      .call(this.stopped, this);
  }

  private stopped(): void {
    this.isTurning = false;
    this.skin.m_btnSpin.enabled = true;
    showClaimed([this.model.wheelReward]);
  }
}
