import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { tabbedScreen } from '#ui/tabbedScreen';
import { GodRuneModel, RuneCheck } from './GodRuneModel';
import { RefinePage } from './RefinePage';
import type { RuneService } from './RuneService';
import { StrengthenPage } from './StrengthenPage';
import { WearPage } from './WearPage';

const tabs = [
  { name: '穿戴', check: RuneCheck.WEAR },
  { name: '强化', check: RuneCheck.STRENGTHEN },
  { name: '精炼', check: RuneCheck.REFINE },
] as const;

/** The hero's runes. Each page is a class of its own. */
export class GodRuneMediator extends tabbedScreen('godrune', 'GodRune') {
  @d_dependProxy(ServiceId.RUNE) _service!: RuneService;
  private wear!: WearPage;
  private strengthen!: StrengthenPage;
  private refine!: RefinePage;

  override afterAllReady(): void {
    const { skin, _service } = this;
    this.wear = new WearPage(skin, _service);
    this.strengthen = new StrengthenPage(skin, _service);
    this.refine = new RefinePage(skin, _service);
    this.unlocking.vavezReg('btn_equip', skin.m_btn_change);
    skin.m_TabList.itemRenderer = (index, button) => {
      const { name, check } = tabs[index]!;
      button.title = name;
      button.isShowRedPoint(singleton(GodRuneModel).checkType(check), true, 0, 0);
    };
    skin.m_TabList.onItemTap((index) => this.setTab(index));
    skin.m_TabList.count = tabs.length;
    const pages = [this.wear, this.strengthen, this.refine];
    this.setPages(skin.m_c1, skin.m_TabList.children, pages);
  }

  protected override turnTab(): void {
    singleton(GodRuneModel).curRune = undefined;
    super.turnTab();
  }

  @d_interest(Events.RUNE_SELECTED)
  protected override showPage(): void {
    const { m_c1, m_TabList, m_btnHelp } = this.skin;
    super.showPage();
    m_TabList.count = tabs.length;
    m_TabList.selectedIndex = m_c1.index;
    m_btnHelp.visible = this.page !== this.wear;
  }

  // ---- what happens; only the page that shows is drawn

  @d_interest(Events.RUNES_CHANGED)
  protected runesChanged(): void {
    if (this.page === this.wear) this.showPage();
  }

  @d_interest(Events.RUNE_STRENGTHENED)
  protected runeStrengthened(): void {
    if (this.page === this.strengthen) this.showPage();
  }

  @d_interest(Events.RUNE_REFINED)
  protected runeRefined(): void {
    if (this.page === this.refine) this.showPage();
  }

  @d_interest(Events.RUNE_FODDER_CHOSEN)
  protected fodderChosen(): void {
    if (this.page === this.strengthen) this.strengthen.showFodder();
  }

  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    if (this.page === this.wear) this.wear.show();
    if (this.page === this.refine) this.refine.showCosts();
    this.skin.m_TabList.refresh();
  }
}
