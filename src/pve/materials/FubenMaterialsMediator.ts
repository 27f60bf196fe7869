import type { ScreenId } from '#framework/core/ScreenId';
import { tabbedScreen } from '#ui/tabbedScreen';
import { PalacePage } from '../palace/PalacePage';
import { DispatchPage } from './DispatchPage';
import { DungeonsPage } from './DungeonsPage';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.FUBEN_MATERIALS]: FubenMaterialsMediator;
  }
}

/** Screen of the material dungeons, the errands and the treasure palace. */
export class FubenMaterialsMediator extends tabbedScreen('fubenmaterials', 'FubenMaterials') {
  override afterAllReady(): void {
    const { skin } = this;
    const pages = [
      new DungeonsPage(skin, this.unlocking),
      new DispatchPage(skin),
      new PalacePage(skin),
    ];
    this.unlocking.vavezReg('btn_close', skin.m_panelTop.m_btnClose);
    this.unlocking.vavezReg('btn_enterPalace', skin.m_btn_enterPalace);
    const tabs = [skin.m_btn_0, skin.m_btn_1, skin.m_btn_2];
    this.setPages(skin.m_c1, tabs, pages);
  }
}
