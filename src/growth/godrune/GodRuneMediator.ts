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

/** Screen of the hero's runes, with a class for each tab. */
export class GodRuneMediator extends tabbedScreen('godrune', 'GodRune') {
  @d_dependProxy(ServiceId.RUNE) _service!: RuneService;
  private wear!: WearPage;

  override afterAllReady(): void {
    const { skin, _service } = this;
    this.wear = new WearPage(skin, _service);
    this.unlocking.vavezReg('btn_equip', skin.m_btn_change);
    skin.m_TabList.itemRenderer = (index, button) => {
      const { name, check } = tabs[index]!;
      button.title = name;
      button.isShowRedPoint(singleton(GodRuneModel).checkType(check), true, 0, 0);
    };
    skin.m_TabList.onItemTap((index) => this.setTab(index));
    skin.m_TabList.count = tabs.length;
    const pages = [this.wear, new StrengthenPage(skin, _service), new RefinePage(skin, _service)];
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

  @d_interest(Events.RUNES_CHANGED)
  @d_interest(Events.RUNE_STRENGTHENED)
  @d_interest(Events.RUNE_REFINED)
  @d_interest(Events.BAG_CHANGED)
  protected showDots(): void {
    this.skin.m_TabList.refresh();
  }
}
