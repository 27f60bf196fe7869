import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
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

/** Material dungeons, the board of errands, and the way into the palace. */
export class FubenMaterialsMediator extends tabbedScreen('fubenmaterials', 'FubenMaterials') {
  private dungeons!: DungeonsPage;
  private board!: DispatchPage;
  private palace!: PalacePage;

  override afterAllReady(): void {
    const { skin } = this;
    this.dungeons = new DungeonsPage(skin, this.unlocking);
    this.board = new DispatchPage(skin);
    this.palace = new PalacePage(skin);
    this.unlocking.vavezReg('btn_close', skin.m_panelTop.m_btnClose);
    this.unlocking.vavezReg('btn_enterPalace', skin.m_btn_enterPalace);
    const tabs = [skin.m_btn_0, skin.m_btn_1, skin.m_btn_2];
    this.setPages(skin.m_c1, tabs, [this.dungeons, this.board, this.palace]);
  }

  @d_interest(Events.MATERIAL_DUNGEONS_CHANGED)
  @d_interest(Events.VIP_CHANGED)
  protected showDungeons(): void {
    if (this.page === this.dungeons) this.dungeons.show();
  }

  @d_interest(Events.ANCIENT_DISPATCH_CHANGED)
  protected showBoard(): void {
    if (this.page === this.board) this.board.show();
  }

  @d_interest(Events.PALACE_CHANGED)
  @d_interest(Events.BAG_CHANGED)
  protected showPalace(): void {
    if (this.page === this.palace) this.palace.show();
  }
}
