import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showGetRewards } from '#framework/modules/popups';
import { screen } from '#framework/modules/screen';
import { RequestLimit } from '#framework/net/RequestLimit';
import { showClientTips } from '#framework/tips/SystemTips';
import { NumberToChinese } from '#framework/values/numberTexts';
import type { FourteenLoginCfg } from '#tables/event/FourteenLoginCfg';
import { FourteenLoginDB } from '#tables/event/FourteenLoginDB';
import { iconOf, updateItemSlot } from '#ui/items/itemSlots';
import { clearUIAvatar, createUIAvatar, type Showcase } from '#ui/showcase/createUIAvatar';
import { AniRender } from '#world/render/AniRender';
import { type FourteenLoginService, GiftState } from './FourteenLoginService';

const Tip = { CLAIMED: 2482, AHEAD: 2483, TOO_FAST: 2484 } as const;
const CLAIM_MS = 1000;
/**
 * Curve on which the buttons of the days are placed, in pixels: its highest position, half its width and its height.
 */
const HILL = { top: 270, reach: 320, height: 48 };

/**
 * Screen with a gift for each of the first seven days with a login. The player can look at the gifts of future days.
 */
export class SevenLoginMediator extends screen('sevenlogin', 'SevenLogin') {
  @d_dependProxy(ServiceId.FOURTEEN_LOGIN) service!: FourteenLoginService;
  private readonly showcase: Showcase = {};
  /** Id of the light effect around the button of the last day. */
  private sparks = 0;
  /** Index of the chosen day. */
  private day = 0;
  /** Day whose gift was requested. The gift is shown once the server has confirmed the claim. */
  private claimedDay: number | undefined;

  override afterAllReady(): void {
    const { m_dayList, m_rewardList, m_btnGet } = this.skin;
    m_dayList.itemRenderer = (day, button) => {
      const state = this.service.getStatus(day);
      const [first] = this.giftOf(day)?.items ?? [];
      if (first) button.m_icon.url = iconOf(first.cfg);
      button.m_prize.visible = day === this.service.days - 1;
      button.m_txtDay.text = `第${day + 1}天`;
      button.m_taken.visible = state === GiftState.CLAIMED;
      button.m_badgeIcon.visible = state === GiftState.READY;
    };
    m_dayList.pane.on('scroll', this.bendDays, this);
    m_dayList.onItemTap((day) => this.showDay(day));
    m_rewardList.itemRenderer = (index, slot) =>
      updateItemSlot(this.giftOf(this.day)?.items[index], slot);
    m_btnGet.onClick(this.claim, this);
  }

  override awake(): void {
    this.claimedDay = undefined;
    if (this.service.loginTotalDay > 0) this.onRefresh();
    else this.service.fourteenLoginGetInfo_C2S();
  }

  override sleep(): void {
    this.claimedDay = undefined;
    clearUIAvatar(this.showcase);
    AniRender.recycleByGuid(this.sparks);
  }

  private giftOf(day: number): FourteenLoginCfg | undefined {
    return singleton(FourteenLoginDB).getList()[day];
  }

  @d_interest(Events.SEVEN_LOGIN_CHANGED)
  protected onRefresh(): void {
    const { m_dayList } = this.skin;
    const { service, claimedDay } = this;
    m_dayList.count = service.days;
    this.praiseLastDay();
    if (claimedDay !== undefined && service.getStatus(claimedDay) === GiftState.CLAIMED) {
      this.claimedDay = undefined;
      showGetRewards(this.giftOf(claimedDay)?.items ?? []);
      this.showDay(this.day);
      return;
    }
    const day = service.getSelectedIndex();
    m_dayList.selectedIndex = day;
    m_dayList.scrollTo(day, true);
    this.bendDays();
    this.showDay(day);
  }

  private praiseLastDay(): void {
    if (AniRender.getRunningAni(this.sparks)) return;
    const { display } = this.skin.m_dayList.itemAt(this.service.days - 1)!;
    const place = { parent: display, x: 44, y: 44, scale: 1.2 };
    this.sparks = AniRender.getAni('rarecircle7', { ...place, loop: -1, play: true })?.guid ?? 0;
  }

  private bendDays(): void {
    const { m_dayList } = this.skin;
    for (const button of m_dayList.children) {
      const x = m_dayList.x + m_dayList.pane.offset + button.x;
      button.y = (Math.abs(HILL.top - x) / HILL.reach) * HILL.height;
    }
  }

  private showDay(day: number): void {
    const gift = this.giftOf(day);
    if (!gift) return;
    const { m_txtTitle, m_txtPromise, m_txtRewards, m_rewardList, m_btnGet, m_taken, m_figure } =
      this.skin;
    const state = this.service.getStatus(day);
    const name = `第${NumberToChinese(day + 1)}天`;
    this.day = day;
    m_txtTitle.text = gift.items[0]?.getName() ?? '';
    m_txtPromise.text = `${name}登录即可获得`;
    m_txtRewards.text = `${name}奖励`;
    m_rewardList.count = gift.items.length;
    m_btnGet.visible = state !== GiftState.CLAIMED;
    m_btnGet.isShowRedPoint(state === GiftState.READY);
    m_btnGet.grayed = state === GiftState.AHEAD;
    m_taken.visible = state === GiftState.CLAIMED;
    const { type, uri, pos } = gift;
    createUIAvatar(type, uri, pos, m_figure.display, 'sevenlogin', this.showcase);
  }

  private claim(): void {
    const { day, service } = this;
    const state = service.getStatus(day);
    if (state === GiftState.AHEAD) showClientTips(Tip.AHEAD);
    else if (state === GiftState.CLAIMED) showClientTips(Tip.CLAIMED);
    else if (!RequestLimit.check(`fld${day}`, CLAIM_MS)) showClientTips(Tip.TOO_FAST);
    else {
      this.claimedDay = day;
      service.fourteenLoginGetReward_C2S({ day });
    }
  }
}
