import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { showClientTips } from '#framework/tips/SystemTips';
import { Badge } from '#ui/badges/badges';
import { tabbedScreen } from '#ui/tabbedScreen';
import { CouplePage } from './CouplePage';
import { WallPage } from './WallPage';

const Tab = { WALL: 0, COUPLE: 1 } as const;

/** Screen of marriage: the wall on which singles look for a partner, and the couple's page. */
export class MarriageMediator extends tabbedScreen('marriage', 'Marriage') {
  private couple!: CouplePage;

  override afterAllReady(): void {
    const { skin } = this;
    this.couple = new CouplePage(skin);
    this.setPages(skin.m_c1, [skin.m_btn1, skin.m_btn2], [new WallPage(skin), this.couple]);
    skin.m_btn_marriage.onClick(() => this.setTab(Tab.WALL));
    for (const [button, screen] of [
      [skin.m_btnDivorce, ScreenId.MARRIAGE_DIVORCE],
      [skin.m_btnTask, ScreenId.MARRIAGE_TASK],
      [skin.m_btnFuben, ScreenId.MARRIAGE_FUBEN],
      [skin.m_btnHouse, ScreenId.MARRIAGE_HOUSE],
    ] as const) {
      button.onClick(() => openForCouple(screen));
    }
    for (const button of [skin.m_btnLevelUp, skin.m_btnAllLevelUp]) {
      this.registBadgeIcon(button, [Badge.MARRIAGE_INTIMACY]);
    }
    this.registBadgeIcon(skin.m_btnHouse, [Badge.MARRIAGE_HOUSE], true, -4, 12);
    this.registBadgeIcon(skin.m_btnTask, [Badge.MARRIAGE_TASK], true, -4, 12);
    this.registBadgeIcon(skin.m_btnFuben, [Badge.MARRIAGE_FUBEN], true, -4, 12);
  }

  override awake(): void {
    const isMarried = Core.hero!.dto !== undefined;
    this.skin.m_tablist.visible = !isMarried;
    if (isMarried && this.page !== this.couple) this.setTab(Tab.COUPLE);
    else super.awake();
  }

  @d_interest(Events.MARRIAGE_STATE_CHANGED)
  protected stateChanged(): void {
    const tab = Core.hero!.dto ? Tab.COUPLE : Tab.WALL;
    if (this.skin.m_c1.index === tab) this.showPage();
    else this.setTab(tab);
  }
}

function openForCouple(screen: number): void {
  if (!Core.hero!.dto) showClientTips('结婚之后开启');
  else if (screen === ScreenId.MARRIAGE_DIVORCE) toggle(screen, 1);
  else toggle(screen, 1, true, ScreenId.MARRIAGE);
}
