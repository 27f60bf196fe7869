import type { ScreenId } from '#framework/core/ScreenId';
import { tabbedScreen } from '#ui/tabbedScreen';
import { ComparePage } from './ComparePage';
import { RanksPage } from './RanksPage';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.RANK]: RankMediator;
  }
}

const tabs = ['排行', '对比'];
const RANKS = 0;

/** Screen of all rankings, and of the comparison with other players. */
export class RankMediator extends tabbedScreen('rank', 'Rank') {
  private ranks!: RanksPage;

  override afterAllReady(): void {
    const { skin } = this;
    const { m_TabList } = skin;
    m_TabList.itemRenderer = (index, tab) => {
      tab.title = tabs[index]!;
    };
    m_TabList.count = tabs.length;
    m_TabList.onItemTap((index) => this.setTab(index));
    this.ranks = new RanksPage(skin);
    this.setPages(skin.m_page, m_TabList.children, [this.ranks, new ComparePage(skin)]);
  }

  /**
   * Opens the ranking with this index in the list of rankings. The back button leads to the screen `from`, and opens
   * its tab `page`.
   */
  selectTabIndex(tab: number, from?: number, page = this.view.modulePageIndex): void {
    this.view.preModuleId = from;
    this.view.modulePageIndex = page;
    this.setTab(RANKS);
    this.ranks.openSoon(tab);
  }

  protected override showPage(): void {
    this.skin.m_TabList.selectedIndex = this.skin.m_page.index;
    super.showPage();
  }
}
