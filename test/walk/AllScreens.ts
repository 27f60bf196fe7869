import type { Page } from 'playwright-core';
import { gamePage } from '#tools/site/gamePage';
import { LocalGame } from '#tools/site/LocalGame';
import { openSite, type PageSize, type Site } from '../browser/browser';
import type { Walk } from './page';

declare const walk: Walk;

/** Browser name of a phone. With that of a desktop browser, the stage would not take the shape of the window. */
const PHONE = 'Mozilla/5.0 (Linux; Android 14) AppleWebKit/537.36 (KHTML, like Gecko) Mobile';

/** One tab of a screen, with the errors that were visible on it. */
export interface View {
  /** Name such as "BAG 2" for the second tab of the bag. */
  view: string;
  faults: string[];
}

/** The game of a player who owns everything, for checks of all screens. */
export class AllScreens {
  static async open(size: PageSize): Promise<AllScreens> {
    const local = new LocalGame({ remembers: true });
    await local.startServer();
    const site = await openSite([gamePage, local.plugin]);
    const page = await site.newPage(size, PHONE);
    await page.goto(`${site.url}?user=rich`);
    await page.waitForFunction('window.gameState');
    await page.addScriptTag({ type: 'module', url: '/test/walk/page.ts' });
    await page.evaluate(() => walk.begin());
    return new AllScreens(page, site, local);
  }

  private constructor(
    readonly page: Page,
    private readonly site: Site,
    private readonly local: LocalGame,
  ) {}

  /** Opens each screen whose name matches, with all its tabs. */
  async *visit(wanted = ''): AsyncGenerator<View> {
    const screens = await this.page.evaluate(() => walk.screens());
    const pattern = new RegExp(wanted);
    for (const [screen, id] of screens) {
      if (!pattern.test(screen)) continue;
      try {
        const tabs = await this.page.evaluate((each) => walk.open(each), id);
        for (let tab = 0; tab < tabs; tab++) {
          const faults = await this.page.evaluate((each) => walk.look(...each), [id, tab] as const);
          const view = tabs === 1 ? screen : `${screen} ${tab + 1}`;
          yield { view, faults: [...faults, ...this.site.errors.splice(0)] };
        }
        await this.page.evaluate((each) => walk.close(each), id);
      } catch (error) {
        yield { view: screen, faults: [String(error), ...this.site.errors.splice(0)] };
      }
    }
  }

  async close(): Promise<void> {
    await this.site.close();
    await this.local.gameServer.stop();
  }
}
