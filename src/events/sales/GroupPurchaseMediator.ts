import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { getResUrl } from '#tables/getResUrl';
import { tabbedScreen } from '#ui/tabbedScreen';
import { EventClock } from '../frame/EventClock';
import { GroupPurchaseModel } from './GroupPurchaseModel';
import type { GroupPurchaseService } from './GroupPurchaseService';
import { PackPage } from './PackPage';
import { WealthPage } from './WealthPage';

/** Id of the text "1RMB=10财富值": one yuan gives ten points for the group purchase. */
const RATE = 6251;

/** Screen of the group purchase: payments of all players together unlock packs for everybody. */
export class GroupPurchaseMediator extends tabbedScreen('grouppurchase', 'GroupPurchase') {
  @d_dependProxy(ServiceId.GROUP_PURCHASE) service!: GroupPurchaseService;
  private clock!: EventClock;

  private get model(): GroupPurchaseModel {
    return singleton(GroupPurchaseModel);
  }

  override afterAllReady(): void {
    const { skin } = this;
    const pages = [new PackPage(skin, this.service), new WealthPage(skin)];
    this.setPages(skin.m_c1, [skin.m_btn0, skin.m_btn1], pages);
    this.clock = new EventClock(skin.m_txtTime, () => this.model.endTime);
    skin.m_btnCharge.onClick(() => Core.charge(ScreenId.GROUP_PURCHASE));
  }

  override awake(): void {
    super.awake();
    this.showHead();
    this.clock.start();
    this.service.groupPurchaseInfo_C2S();
  }

  override sleep(): void {
    super.sleep();
    this.clock.stop();
  }

  @d_interest(Events.GROUP_PURCHASE_LOADED)
  protected loaded(): void {
    this.showHead();
    this.clock.tick();
  }

  private showHead(): void {
    const [first] = this.model.groupPurchase;
    if (!first) return;
    const { key = 0, value = 0 } = first.dic ?? {};
    this.skin.m_bg.url = getResUrl(`p/grouppurchase/${first.bg}.jpg`);
    this.skin.m_txtRate.text = CodeUtil.getMsg(RATE, key, value);
  }
}
