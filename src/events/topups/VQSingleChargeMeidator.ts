import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { ChargeBagDTO } from '#framework/net/messages.generated';
import { RewardState } from '#tables/event/RewardState';
import { getResUrl } from '#tables/getResUrl';
import { EventClock } from '../frame/EventClock';
import { red } from '../frame/progress';
import { goalPages, heapOf, showRewards } from '../frame/rewards';
import { VQSingleChargeModel } from './VQSingleChargeModel';
import type { VQSingleChargeService } from './VQSingleChargeService';

/** Screen with rewards for single purchases of a certain price. */
export class VQSingleChargeMeidator extends screen('vqsinglecharge', 'VQSingleCharge') {
  @d_dependProxy(ServiceId.VQ_SINGLE_CHARGE) service!: VQSingleChargeService;
  private readonly shown: ChargeBagDTO[] = [];
  private clock!: EventClock;

  override afterAllReady(): void {
    const { m_bg, m_list, m_txtTime } = this.skin;
    const model = singleton(VQSingleChargeModel);
    m_bg.url = getResUrl('p/allactivity/vq_single_charge.jpg');
    this.clock = new EventClock(m_txtTime, () => model.list[0]?.endTime, undefined, '活动倒计时：');
    m_list.itemRenderer = (index, row) => {
      const entry = model.list[index]!;
      const { explain, bagName, state, reward } = entry;
      this.shown[index] = entry;
      row.m_txtName.text = bagName ? `${explain} ${red(`(${bagName})`)}` : explain;
      row.m_state.page = goalPages[state] ?? 'open';
      row.m_icon.url = heapOf(index);
      row.m_btnGo.title = '前往充值';
      row.m_btnGet.isShowRedPoint(state === RewardState.READY);
      showRewards(row.m_list, reward);
    };
    m_list.onPartTap('m_btnGo', () => Core.charge(ScreenId.VQ_SINGLE_CHARGE));
    m_list.onPartTap('m_btnGet', (index) =>
      this.service.vQSingleChargeGetAward_C2S(this.shown[index]!.id),
    );
  }

  override awake(): void {
    this.clock.start();
    this.refresh();
  }

  override sleep(): void {
    this.clock.stop();
  }

  @d_interest(Events.VQ_SINGLE_CHARGE_CHANGED)
  protected refresh(): void {
    const { length } = singleton(VQSingleChargeModel).list;
    if (length === 0) this.close();
    else this.skin.m_list.count = length;
  }
}
