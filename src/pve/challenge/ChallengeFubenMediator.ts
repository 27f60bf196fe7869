import { mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { Badge } from '#ui/badges/badges';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { SevenTowerPage } from '../tower/SevenTowerPage';
import type { ChallengePage } from './ChallengePage';

/** The tower, dungeons for a party of three, and the kill formation, a tab for each. */
export class ChallengeFubenMediator extends screen('challengefuben', 'ChallengeFuben') {
  /** In the order of the tabs. */
  private pages: readonly (ChallengePage | undefined)[] = [];
  private page: ChallengePage | undefined;

  override afterAllReady(): void {
    const { skin } = this;
    const help = new ModuleStateHelp(this.name as number);
    this.moduleHelp = help;
    this._btnArr = [skin.m_btn1, skin.m_btn2, skin.m_btn3, skin.m_btn4];
    this._btnArr.forEach((tab, index) => {
      help.vavezReg(String(index), tab, this.layoutTabBtn, this);
    });
    help.vavezReg('btn_matching', skin.m_btnMatching);
    help.vavezReg('btnStart3', skin.m_btnStart3);
    help.vavezReg('btn_Start', skin.m_team.m_matchBtn.m_btnStart);
    this.registBadgeIcon(skin.m_btn1, [Badge.SEVEN_TOWER]);
    this.registBadgeIcon(skin.m_btn2, [Badge.TEAM_FUBEN]);
    this.registBadgeIcon(skin.m_btn3, [Badge.WANSHAZHEN]);
    this.registBadgeIcon(skin.m_btn4, [Badge.DEFENSE_FUBEN]);
    skin.m_btnHelp1.onClick(() => {
      mediatorExec(ScreenId.RULE, false, 'showHelp', true, this.name as number, skin.m_c1.index);
    });
    skin.m_btn_bianqiang.onClick(() => {
      mediatorExec(ScreenId.BIANQIANG, false, 'showData', true, this.name as number);
    });
    this.pages = [new SevenTowerPage(skin, help)];
    // Each time it opens there is a page to turn to.
    skin.m_c1.index = -1;
    skin.m_c1.on('change', this.turnPage, this);
  }

  override awake(): void {
    this.setTab(this.getTabFirstPage());
  }

  override sleep(): void {
    this.skin.m_c1.index = -1;
  }

  setTab(tab: number | string): void {
    this.skin.m_c1.index = Number(tab);
  }

  private turnPage(): void {
    this.page?.hide();
    this.page = this.pages[this.skin.m_c1.index];
    this.page?.show();
  }
}
