import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { tabbedScreen } from '#ui/tabbedScreen';
import { ArenaPage } from './ArenaPage';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.ARENA]: ArenaMediator;
  }
}

/** Where heroes measure themselves against others, a tab for each way. */
export class ArenaMediator extends tabbedScreen('arena', 'Arena') {
  override afterAllReady(): void {
    const { skin } = this;
    const tabs = [skin.m_btn1, skin.m_btn2, skin.m_btn3];
    // Duels and the hunt for runes are still to come.
    this.setPages(skin.m_c1, tabs, [new ArenaPage(skin, this.unlocking), undefined, undefined]);
    this.unlocking.vavezReg('btn_close', skin.m_panelTop.m_btnClose);
  }

  override sleep(): void {
    super.sleep();
    toggle(ScreenId.ARENA_REWARD, -1);
  }
}
