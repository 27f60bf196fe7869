import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { GodRuneModel, RuneCheck } from './GodRuneModel';
import { RefineTab } from './RefineTab';
import type { RuneService } from './RuneService';
import { StrengthenTab } from './StrengthenTab';
import { WearTab } from './WearTab';

const tabs = [
  { name: '穿戴', check: RuneCheck.WEAR },
  { name: '强化', check: RuneCheck.STRENGTHEN },
  { name: '精炼', check: RuneCheck.REFINE },
] as const;
const [WEAR, STRENGTHEN, REFINE] = [0, 1, 2];
const NO_TAB = -1;

/** The hero's runes. Each page is a class of its own. */
export class GodRuneMediator extends screen('godrune', 'GodRune') {
  @d_dependProxy(ServiceId.RUNE) _service!: RuneService;
  private wear!: WearTab;
  private strengthen!: StrengthenTab;
  private refine!: RefineTab;
  private tab = NO_TAB;

  override afterAllReady(): void {
    const { skin, _service } = this;
    this.wear = new WearTab(skin, _service);
    this.strengthen = new StrengthenTab(skin, _service);
    this.refine = new RefineTab(skin, _service);
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('btn_equip', skin.m_btn_change);
    skin.m_TabList.itemRenderer = (index, button) => {
      const { name, check } = tabs[index]!;
      button.title = name;
      button.isShowRedPoint(singleton(GodRuneModel).checkType(check), true, 0, 0);
    };
    skin.m_TabList.onItemTap((index) => this.setTab(index));
  }

  /** After a lost connection the player goes on where it was. */
  override awake(): void {
    if (this.tab === NO_TAB) this.setTab(WEAR);
    else this.show();
  }

  override sleep(): void {
    this.tab = NO_TAB;
    singleton(GodRuneModel).curRune = undefined;
  }

  setTab(tab: number | string): void {
    const { m_c1, m_TabList, m_btnHelp } = this.skin;
    this.tab = Number(tab);
    m_c1.index = this.tab;
    m_TabList.selectedIndex = this.tab;
    m_btnHelp.visible = this.tab !== WEAR;
    this.view.panelIndex = this.tab;
    singleton(GodRuneModel).curRune = undefined;
    this.show();
  }

  private show(): void {
    [this.wear, this.strengthen, this.refine][this.tab]?.show();
    this.skin.m_TabList.count = tabs.length;
  }

  // ---- what happens; only the page that shows is drawn

  @d_interest(Events.RUNES_CHANGED)
  protected runesChanged(): void {
    if (this.tab === WEAR) this.show();
  }

  @d_interest(Events.RUNE_STRENGTHENED)
  protected runeStrengthened(): void {
    if (this.tab === STRENGTHEN) this.show();
  }

  @d_interest(Events.RUNE_REFINED)
  protected runeRefined(): void {
    if (this.tab === REFINE) this.show();
  }

  @d_interest(Events.RUNE_SELECTED)
  protected runeSelected(): void {
    this.show();
  }

  @d_interest(Events.RUNE_FODDER_CHOSEN)
  protected fodderChosen(): void {
    if (this.tab === STRENGTHEN) this.strengthen.showFodder();
  }

  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    if (this.tab === WEAR) this.wear.show();
    if (this.tab === REFINE) this.refine.showCosts();
    this.skin.m_TabList.refresh();
  }
}
