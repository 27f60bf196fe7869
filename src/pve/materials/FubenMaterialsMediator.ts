import { timerUtil } from '#framework/clock/timerUtil';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import type { ScreenId } from '#framework/core/ScreenId';
import { tabbedScreen } from '#framework/modules/tabbedScreen';
import { Badge } from '#ui/badges/badges';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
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
    const help = new ModuleStateHelp(this.name as number);
    this.moduleHelp = help;
    this.dungeons = new DungeonsPage(skin, help);
    this.board = new DispatchPage(skin);
    this.palace = new PalacePage(skin);
    this._btnArr = [skin.m_btn_0, skin.m_btn_1, skin.m_btn_2];
    help.vavezReg('btn_close', skin.m_panelTop.m_btnClose);
    help.vavezReg('btn_enterPalace', skin.m_btn_enterPalace);
    this._btnArr.forEach((tab, index) => {
      help.vavezReg(String(index), tab, this.layoutTabBtn, this);
    });
    this.registBadgeIcon(skin.m_btn_1, [Badge.YUANGU_FUBEN]);
    this.registBadgeIcon(skin.m_btn_2, [Badge.PALACE_FUBEN]);
    this.setPages(skin.m_c1, [this.dungeons, this.board, this.palace]);
  }

  override awake(): void {
    super.awake();
    timerUtil.add(1000, this.tick, this);
  }

  override sleep(): void {
    super.sleep();
    timerUtil.remove(1000, this.tick, this);
  }

  private tick(): void {
    if (this.page === this.board) this.board.showTimes();
    if (this.page === this.palace) this.palace.showTime();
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
