import type { GameEvent } from '#engine/EventDispatcher';
import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { openPanel } from '#framework/modules/openPanel';
import type { ActivityDTO } from '#framework/net/messages.generated';
import { showClientTips } from '#framework/tips/SystemTips';
import { substitute } from '#framework/values/texts';
import { getResUrl } from '#tables/getResUrl';
import { acceptTap } from '#ui/acceptTap';
import type { Page } from '#ui/tabbedScreen';
import { goalPages, heapOf, showRewards } from '../frame/rewards';
import { AllActivityModel } from './AllActivityModel';
import type { AllActivityService } from './AllActivityService';
import { DRAWS, topUpTabs } from './tabTypes';

/** Page of an event with goals and their rewards. */
export class TierPage implements Page {
  constructor(
    private readonly skin: Live<'allactivity', 'AllActivity'>,
    private readonly service: AllActivityService,
    private readonly type: () => string,
  ) {
    const { m_tierList } = skin;
    m_tierList.itemRenderer = (index, row) => {
      const { name = '', state = 0, curCount = 0, maxCount = 0, reward } = this.tiers[index]!;
      row.m_state.page = goalPages[state] ?? 'open';
      row.m_icon.url = this.pictureOf(index);
      row.m_txtName.text = substitute(name, maxCount);
      row.m_txtProgress.text = `(${curCount}/${maxCount})`;
      row.m_btnGo.title = this.wayTo(this.tiers[index]!);
      row.m_btnGet.isShowRedPoint();
      showRewards(row.m_list, reward);
    };
    m_tierList.onPartTap('m_btnGo', (index) => acceptTap() && this.go(this.tiers[index]!));
    m_tierList.onPartTap('m_btnGet', (index) => {
      if (acceptTap()) service.rechargeGetReward_C2S({ rewardid: this.tiers[index]!.id ?? '' });
    });
  }

  private get tiers(): readonly ActivityDTO[] {
    return singleton(AllActivityModel).charges.get(this.type()) ?? [];
  }

  /**
   * Returns the picture of a goal: a growing heap of gold for top-ups, otherwise the icon of the feature in which it is
   * reached.
   */
  private pictureOf(index: number): string {
    if (topUpTabs.includes(this.type())) return heapOf(index);
    if (this.type() === DRAWS) return getResUrl('p/main/treasurehunt.png');
    return getResUrl(`p/main/${this.tiers[index]!.openPanel ? 'boss' : 'allactivity'}.png`);
  }

  private wayTo({ openPanel: link }: ActivityDTO): string {
    if (link) return this.type() === DRAWS ? '前往抽卡' : '前往挑战';
    return topUpTabs.includes(this.type()) ? '前往充值' : '领取';
  }

  private go({ openPanel: link }: ActivityDTO): void {
    if (link) openPanel(link, ScreenId.ALL_ACTIVITY);
    else if (topUpTabs.includes(this.type())) Core.charge(ScreenId.ALL_ACTIVITY);
    else showClientTips('未达到领取条件');
  }

  show(): void {
    this.refresh();
    this.service.rechargeInfo_C2S({ type: this.type() });
  }

  /** Clears the list, because its goals belong to a tab that is no longer selected. */
  hide(): void {
    this.skin.m_tierList.count = 0;
  }

  @d_interest(Events.ALL_ACTIVITY_RECHARGE_LOADED)
  protected loaded({ data: type }: GameEvent<string>): void {
    if (type === this.type()) this.refresh();
  }

  @d_interest(Events.ALL_ACTIVITY_RECHARGE_CHANGED)
  protected refresh(): void {
    const { m_tierList, m_header, m_txtRule, m_treasury } = this.skin;
    const [first] = this.tiers;
    m_tierList.count = this.tiers.length;
    m_treasury.visible = topUpTabs.includes(this.type());
    if (!first) return;
    m_tierList.scrollTo(0);
    m_header.url = getResUrl(`p/allactivity/${first.bg}.jpg`);
    m_txtRule.text = first.rule ?? '';
  }
}
