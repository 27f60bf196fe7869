import type { Controller } from '#engine/ui/Controller';
import type { ItemName, PackageName } from '#engine/ui/ui';
import type { PanelSettings } from './AsyncPanel';
import { screen } from './screen';

/** What one tab of a screen shows. It is told of changes only while it does. */
export interface Page {
  /** The player has turned to it, or a reconnect has brought new data. */
  show(): void;
  hide?(): void;
  bagChanged?(): void;
}

const NO_TAB = -1;

/** `screen` for one with tabs: `afterAllReady` names its pages with `setPages`. */
export function tabbedScreen<P extends PackageName, C extends ItemName<P>>(
  packageName: P,
  component: C,
  settings?: PanelSettings,
) {
  return class extends screen(packageName, component, settings) {
    /** The one that shows. */
    protected page: Page | undefined;
    private pages: readonly (Page | undefined)[] = [];
    private tabs!: Controller;

    /** In the order of their tabs. One that is still to come is left out. */
    protected setPages(tabs: Controller, pages: readonly (Page | undefined)[]): void {
      this.tabs = tabs;
      this.pages = pages;
      tabs.index = NO_TAB;
      tabs.on('change', this.turnTab, this);
    }

    /** After a reconnect the player goes on where it was. A link turns to its own tab right after. */
    override awake(): void {
      if (this.page) this.showPage();
      else this.setTab(this.getTabFirstPage());
    }

    override sleep(): void {
      this.tabs.index = NO_TAB;
    }

    setTab(tab: number | string): void {
      this.tabs.index = Number(tab);
    }

    protected turnTab(): void {
      const { index } = this.tabs;
      const next = this.pages[index];
      // A screen may have sent the player back.
      if (next === this.page) return;
      this.page?.hide?.();
      this.page = next;
      this.view.panelIndex = index;
      if (this.page) this.showPage();
    }

    protected showPage(): void {
      this.page?.show();
    }
  };
}
