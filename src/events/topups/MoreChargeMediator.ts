import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { MoreRechargeDTO } from '#framework/net/messages.generated';
import { appendPNG } from '#framework/util/resourceNames';
import { RewardState } from '#tables/event/RewardState';
import { getResUrl } from '#tables/getResUrl';
import { clearUIAvatar, createUIAvatar, type Showcase } from '#ui/showcase/createUIAvatar';
import { EventClock } from '../frame/EventClock';
import { progress } from '../frame/progress';
import { showRewards } from '../frame/rewards';
import { isDue, MoreChargeModel } from './MoreChargeModel';
import type { MoreChargeService } from './MoreChargeService';

const FOLDER = 'morecharge';
/** Distance between the last box and the end of the bar, in pixels. */
const MARGIN = 10;

const picture = (name: string) => name && getResUrl(`p/${FOLDER}/${appendPNG(name)}`);

/** Screen with rewards for several days with top-ups, in tiers by the daily sum. */
export class MoreChargeMediator extends screen('morecharge', 'MoreCharge') {
  @d_dependProxy(ServiceId.MORE_CHARGE) service!: MoreChargeService;
  private readonly showcase: Showcase = {};
  private clock!: EventClock;
  /** Name of the picture or figure that the screen shows. */
  private figure = '';
  private tab = 0;
  private box = 0;

  private get model(): MoreChargeModel {
    return singleton(MoreChargeModel);
  }

  /** Rewards of the selected tier. */
  private get rows(): readonly MoreRechargeDTO[] {
    const { tabData, data } = this.model;
    return data[tabData[this.tab]?.value ?? 0] ?? [];
  }

  private get boxes() {
    const { skin } = this;
    return [
      skin.m_box0,
      skin.m_box1,
      skin.m_box2,
      skin.m_box3,
      skin.m_box4,
      skin.m_box5,
      skin.m_box6,
      skin.m_box7,
      skin.m_box8,
      skin.m_box9,
    ];
  }

  override afterAllReady(): void {
    const { m_tab, m_btnGet, m_txtTime } = this.skin;
    this.clock = new EventClock(m_txtTime, () => this.model.end);
    m_tab.itemRenderer = (index, tab) => {
      const { value } = this.model.tabData[index]!;
      tab.title = `${value}元`;
      tab.isShowRedPoint(this.model.updateTabSteak(value));
    };
    m_tab.onItemTap((index) => this.showTier(index));
    for (const [index, box] of this.boxes.entries()) box.onClick(() => this.showBox(index));
    m_btnGet.onClick(() => {
      const row = this.rows[this.box];
      if (row) this.service.moreRechargeGetAward_C2S(row.id);
    });
  }

  override awake(): void {
    this.clock.start();
    this.refresh();
  }

  override sleep(): void {
    this.clock.stop();
    this.box = 0;
    this.figure = '';
    clearUIAvatar(this.showcase);
  }

  @d_interest(Events.MORE_CHARGE_CHANGED)
  protected refresh(): void {
    const { length } = this.model.tabData;
    if (length === 0) {
      this.close();
      return;
    }
    this.skin.m_tab.count = length;
    this.showTier(Math.min(this.tab, length - 1));
  }

  private showTier(tab: number): void {
    const { m_tab, m_bg, m_icon, m_bg2, m_txtMoney, m_bar } = this.skin;
    this.tab = m_tab.selectedIndex = tab;
    const { rows } = this;
    const { bg, icon, bg2, curDay } = rows[0]!;
    m_bg.url = bg && getResUrl(`p/${FOLDER}/${bg}.jpg`);
    m_icon.url = picture(icon);
    m_bg2.url = picture(bg2);
    m_txtMoney.text = `今日已充值:${this.model.money}元`;
    m_bar.max = rows.at(-1)!.day;
    m_bar.value = curDay;
    for (const [index, box] of this.boxes.entries()) {
      const row = rows[index];
      box.visible = row !== undefined;
      if (!row) continue;
      const isOpen = row.state === RewardState.CLAIMED;
      const way = ((index + 1) * (m_bar.width - MARGIN)) / rows.length;
      box.setProp('x', way - box.width / 2);
      box.m_icon.url = getResUrl(`i/${isOpen ? 'chest1' : 'chest7'}.png`);
      box.m_txtDay.text = `连充${progress(row.curDay, row.day)}天`;
      box.isShowRedPoint(isDue(row));
    }
    this.showFigure(rows[0]!);
    const claimed = rows.findLastIndex(({ state }) => state === RewardState.CLAIMED);
    this.showBox(Math.min(claimed + 1, rows.length - 1));
  }

  private showFigure({ type, bg3, pos }: MoreRechargeDTO): void {
    if (bg3 === this.figure) return;
    this.figure = bg3;
    const place = pos.split(':').map(Number);
    createUIAvatar(type, bg3, place, this.skin.m_figure.display, FOLDER, this.showcase);
  }

  private showBox(index: number): void {
    const { m_list, m_btnGet, m_got } = this.skin;
    const row = this.rows[index]!;
    this.box = index;
    for (const [each, box] of this.boxes.entries()) box.selected = each === index;
    showRewards(m_list, row.reward);
    m_got.visible = row.state === RewardState.CLAIMED;
    m_btnGet.visible = !m_got.visible;
    m_btnGet.grayed = !isDue(row);
    m_btnGet.isShowRedPoint(isDue(row));
  }
}
