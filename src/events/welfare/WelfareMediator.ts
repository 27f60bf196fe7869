import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { $DD } from '#tables/DD';
import { tabbedScreen } from '#ui/tabbedScreen';
import { CodePage } from './CodePage';
import { LevelPage } from './LevelPage';
import { OnlinePage } from './OnlinePage';
import { SignPage } from './SignPage';

/** Id of the privilege card that increases the gifts on this screen. */
const BONUS_CARD = 2;

/** Screen with gifts for daily check-ins, time online and levels. */
export class WelfareMediator extends tabbedScreen('welfare', 'Welfare') {
  override afterAllReady(): void {
    const { skin } = this;
    const tabs = [skin.m_btn0, skin.m_btn1, skin.m_btn2, skin.m_btn3];
    const pages = [
      new SignPage(skin),
      new OnlinePage(skin),
      new LevelPage(skin),
      new CodePage(skin),
    ];
    this.setPages(skin.m_c1, tabs, pages);
    skin.m_btnCard.onClick(() => toggle(ScreenId.VIP_CARD, 1, true, ScreenId.WELFARE));
  }

  override awake(): void {
    super.awake();
    this.showCard();
  }

  @d_interest(Events.PRIVILEGE_CARDS_LOADED)
  @d_interest(Events.PRIVILEGE_CARD_CHANGED)
  protected showCard(): void {
    this.skin.m_card.visible = !$DD.PrivilegeCard[BONUS_CARD]?.state;
  }
}
