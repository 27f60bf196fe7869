import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import { tabbedScreen } from '#ui/tabbedScreen';
import { CapturePage } from '../capture/CapturePage';
import { DUEL_TAB, DuelModel } from '../duel/DuelModel';
import { DuelPage } from '../duel/DuelPage';
import { ArenaPage } from './ArenaPage';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.ARENA]: ArenaMediator;
  }
}

/** The arena's screen, with a tab for each way of fighting other players. */
export class ArenaMediator extends tabbedScreen('arena', 'Arena') {
  override afterAllReady(): void {
    const { skin } = this;
    const tabs = [skin.m_btn1, skin.m_btn2, skin.m_btn3];
    this.setPages(skin.m_c1, tabs, [
      new ArenaPage(skin, this.unlocking),
      new DuelPage(skin),
      new CapturePage(skin),
    ]);
    this.registBadgeIcon(skin.m_btnReward, [Badge.ARENA_REWARD], true, 0, 0);
    this.unlocking.vavezReg('btn_close', skin.m_panelTop.m_btnClose);
  }

  /**
   * Opens a tab of the arena. If automatic duelling is on, the duel tab starts the next search for an opponent at once.
   */
  override setTab(tab: number | string): void {
    super.setTab(tab);
    const duels = singleton(DuelModel);
    if (Number(tab) === DUEL_TAB && duels.isKuafupkAutoBattle) duels.startMatching();
  }

  override sleep(): void {
    super.sleep();
    toggle(ScreenId.ARENA_REWARD, -1);
    toggle(ScreenId.KUAFU_PK_MATCHING, -1);
  }
}
