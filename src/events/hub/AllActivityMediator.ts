import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { getResUrl } from '#tables/getResUrl';
import { tabbedScreen } from '#ui/tabbedScreen';
import { EventClock } from '../frame/EventClock';
import { AllActivityModel } from './AllActivityModel';
import type { AllActivityService } from './AllActivityService';
import { ExchangePage } from './ExchangePage';
import type { RechargeWheelService } from './RechargeWheelService';
import { TierPage } from './TierPage';
import { viewOf } from './tabTypes';
import { WheelPage } from './WheelPage';

/** Screen that collects several events, with a tab for each. The server decides which ones. */
export class AllActivityMediator extends tabbedScreen('allactivity', 'AllActivity') {
  @d_dependProxy(ServiceId.ALL_ACTIVITY) service!: AllActivityService;
  @d_dependProxy(ServiceId.RECHARGE_WHEEL) wheelService!: RechargeWheelService;
  private clock!: EventClock;

  private get model(): AllActivityModel {
    return singleton(AllActivityModel);
  }

  override afterAllReady(): void {
    const { skin, service } = this;
    const { m_c1, m_tabList, m_txtTime } = skin;
    const type = () => this.type;
    this.setPages(
      m_c1,
      [],
      [
        new TierPage(skin, service, type),
        new ExchangePage(skin, service, type),
        new WheelPage(skin, this.wheelService),
      ],
    );
    this.clock = new EventClock(m_txtTime, () => this.model.curTitle?.endTime ?? 0);
    m_tabList.itemRenderer = (index, tab) => {
      const { value3 = '', value4 } = this.model.tabs[index]!;
      tab.icon = getResUrl(`p/allactivity/${value3}.png`);
      tab.m_badgeIcon.visible = value4 === 1;
    };
    m_tabList.onItemTap(this.open.bind(this));
  }

  /** Type of the selected tab, as used in messages. */
  private get type(): string {
    return this.model.tabs[this.skin.m_tabList.selectedIndex]?.key ?? '';
  }

  override awake(): void {
    this.clock.start();
    this.showTabs();
    this.service.allActivityGetInfo_C2S();
  }

  override sleep(): void {
    super.sleep();
    this.clock.stop();
  }

  private open(): void {
    const view = viewOf(this.type);
    if (this.skin.m_c1.index === view) this.showPage();
    else this.setTab(view);
  }

  @d_interest(Events.ALL_ACTIVITY_TABS_CHANGED)
  protected showTabs(): void {
    const { m_tabList } = this.skin;
    const { length } = this.model.tabs;
    if (length === 0) return;
    m_tabList.count = length;
    const { selectedIndex } = m_tabList;
    m_tabList.selectedIndex = selectedIndex < 0 || selectedIndex >= length ? 0 : selectedIndex;
    this.open();
  }

  @d_interest(Events.ALL_ACTIVITY_RECHARGE_LOADED)
  @d_interest(Events.ALL_ACTIVITY_RECHARGE_CHANGED)
  @d_interest(Events.ALL_ACTIVITY_EXCHANGE_CHANGED)
  @d_interest(Events.RECHARGE_WHEEL_LOADED)
  @d_interest(Events.RECHARGE_WHEEL_DRAWN)
  protected refreshTabs(): void {
    this.skin.m_tabList.refresh();
    this.clock.tick();
  }
}
