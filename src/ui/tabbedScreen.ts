import type { Button } from '#engine/ui/Button';
import type { Controller } from '#engine/ui/Controller';
import type { ItemName, PackageName } from '#engine/ui/ui';
import { startListening, stopListening } from '#framework/core/interests';
import type { PanelSettings } from '#framework/modules/AsyncPanel';
import { screen } from '#framework/modules/screen';
import { ModuleStateHelp } from './unlocking/ModuleStateHelp';

/**
 * Page of a tab. It receives events only while it is visible: `@d_interest(Events.BAG_CHANGED) refresh()`, as in a
 * screen.
 */
export interface Page {
  /** Badges for the red dot of its tab. */
  readonly badges?: readonly number[];
  /** Called when the player opens the tab, and when a reconnect has brought new data. */
  show(): void;
  /** Called each second while the page is visible. */
  eachSecond?(): void;
  hide?(): void;
}

const NO_TAB = -1;

/**
 * Creates the base class of a screen with tabs, as `screen` does for others. Each page is a class of its own, called
 * `…Page`:
 *
 * ```ts
 * export class ShopMediator extends tabbedScreen('shop', 'Shop') {
 *   override afterAllReady(): void {
 *     const { skin } = this;
 *     this.setPages(skin.m_c1, [skin.m_btn1, skin.m_btn2], [new MallPage(skin), new ArenaPage(skin)]);
 *     this.unlocking.vavezReg('btn_buy', skin.m_btnBuy);
 *   }
 * }
 * ```
 */
export function tabbedScreen<P extends PackageName, C extends ItemName<P>>(
  packageName: P,
  component: C,
  settings?: PanelSettings,
) {
  return class extends screen(packageName, component, settings) {
    /** The visible page. */
    protected page: Page | undefined;
    private pages: readonly (Page | undefined)[] = [];
    private tabs!: Controller;

    /** Parts of the screen besides its tabs that unlock later or to which the tutorial points. */
    protected get unlocking(): ModuleStateHelp {
      this.moduleHelp ??= new ModuleStateHelp(this.name as number);
      return this.moduleHelp;
    }

    /**
     * Sets the buttons and pages in the order of their tabs. A button is locked until its tab unlocks, and has the red
     * dots that its page names. Pages that do not exist yet are undefined.
     */
    protected setPages(
      tabs: Controller,
      buttons: readonly Button[],
      pages: readonly (Page | undefined)[],
    ): void {
      this.tabs = tabs;
      this.pages = pages;
      this._btnArr = [...buttons];
      for (const [index, button] of buttons.entries()) {
        this.unlocking.vavezReg(String(index), button, this.layoutTabBtn, this);
        const { badges } = pages[index] ?? {};
        if (badges) this.registBadgeIcon(button, badges);
      }
      tabs.index = NO_TAB;
      tabs.on('change', this.turnTab, this);
    }

    /**
     * Opens the first unlocked tab; after a reconnect, updates the page that was open. A link to another tab switches
     * to it right afterwards.
     */
    override awake(): void {
      if (this.page) {
        this.showPage();
        return;
      }
      this.unlocking.awaken();
      this.setTab(this.getTabFirstPage());
    }

    override eachSecond(): void {
      this.page?.eachSecond?.();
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
      // Nothing changes if the tab was switched back at once.
      if (next === this.page) return;
      if (this.page) {
        stopListening(this.page);
        this.page.hide?.();
      }
      this.page = next;
      this.view.panelIndex = index;
      if (!next) return;
      startListening(next);
      this.showPage();
    }

    protected showPage(): void {
      this.page?.show();
    }
  };
}
