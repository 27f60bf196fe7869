import { fileURLToPath } from 'node:url';
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { ServerMediator } from '#boot/server/ServerMediator';
import type { UIObject } from '#engine/ui/UIObject';
import { ScreenId } from '#framework/core/ScreenId';
import type { Mediator } from '#framework/modules/Mediator';
import { bundleScript } from '#tools/site/pageScripts';
import type { Site } from './browser';
import type { Lookout } from './lookout';

declare global {
  interface Window {
    game?: Lookout;
  }
}
declare const game: Lookout;

type Skin = Record<string, UIObject & { text: string }>;
type Part = readonly [module: number, member: string];

const BRIDGE = fileURLToPath(new URL('../../server/page/nativeBridge.ts', import.meta.url));
/** Number of the last milestone of the start, which is the end of the opening story */
const STORY_OVER = 24;
/** Size of the page. It is small, because the pictures are drawn without a graphics card. */
const SIZE = { width: 320, height: 568 };

/** The game in a browser page, as a player uses it. */
export class GamePage {
  /** Lines in the game's log. */
  readonly log: string[] = [];

  private constructor(
    readonly page: Page,
    private readonly url: string,
  ) {
    page.on('console', (line) => this.log.push(line.text()));
  }

  /** Opens the game in a new browser without stored data, with a stand-in for the surrounding app. */
  static async open(
    site: Site,
    user: string,
    prepare?: (page: Page) => unknown,
  ): Promise<GamePage> {
    const opened = await GamePage.visit(site, site.url, user, prepare);
    await opened.lookIn();
    return opened;
  }

  /** Opens a page at any address, where the game may fail to start. */
  static async visit(
    site: Site,
    url: string,
    user: string,
    prepare?: (page: Page) => unknown,
  ): Promise<GamePage> {
    const visited = new GamePage(await site.newPage(SIZE), `${url}?user=${user}`);
    await visited.page.addInitScript(await bundleScript(BRIDGE, false));
    await prepare?.(visited.page);
    await visited.page.goto(visited.url, { waitUntil: 'commit' });
    return visited;
  }

  /** Loads the page again. */
  async load(): Promise<void> {
    this.log.length = 0;
    await this.page.goto(this.url);
    await this.lookIn();
  }

  /** Adds the script through which tests access the game, as soon as it is running. */
  async lookIn(): Promise<void> {
    await this.page.waitForFunction('window.gameState');
    await this.page.addScriptTag({ type: 'module', url: 'lookout.js' });
  }

  /** Returns the milestones of the start that were reached, in their order. */
  get steps(): number[] {
    return this.log.flatMap((line) => Number(/step=(\d+)$/.exec(line)?.[1]) || []);
  }

  async reach(step: number): Promise<void> {
    while (!this.steps.includes(step)) await this.page.waitForEvent('console');
  }

  async logs(text: string): Promise<void> {
    await expect.poll(() => this.log.join('\n')).toContain(text);
  }

  /** Waits until a member of a screen can be tapped, and taps it. */
  async tap(...part: Part): Promise<void> {
    const place = await this.page.waitForFunction(placeOf, part);
    await this.page.touchscreen.tap(...(await place.jsonValue())!);
  }

  /** Waits until a member has a text, or until its screen is closed if the text is undefined. */
  async shows(module: number, member: string, text: string | undefined): Promise<void> {
    await expect.poll(() => this.text(module, member)).toBe(text);
  }

  /** Returns the text of a screen's member, such as a label, if the screen is open. */
  text(...part: Part): Promise<string | undefined> {
    return this.page.evaluate(([module, member]) => {
      const screen = game.facade.getMediatorSync<Mediator<Skin>>(module);
      return screen?.view.stage ? screen.skin[member]!.text : undefined;
    }, part);
  }

  /** Returns the server that the start screen shows. */
  serverName(): Promise<string> {
    return this.page.evaluate(
      (id) => game.facade.getMediatorSync<ServerMediator>(id)!.skin.m_info.m_txtName.text,
      ScreenId.SERVER,
    );
  }

  /** Waits for the button of the loading screen and taps it. */
  async tapLoadingButton(): Promise<void> {
    const place = await this.page.waitForFunction(placeOfLoadingButton);
    await this.page.touchscreen.tap(...(await place.jsonValue())!);
  }

  /** Taps every button that leads on until the hero is on the map. Some of them reload the page. */
  async tapWhatShows(...parts: Part[]): Promise<void> {
    for (let isOnMap = false; !isOnMap; ) {
      try {
        await this.tapOnce(parts);
        isOnMap = await this.page.evaluate(
          () => !!window.game?.Core.isLogin && !document.getElementById('homePageImage'),
        );
        await this.page.evaluate(() => new Promise(requestAnimationFrame));
      } catch (error) {
        if (!/context was destroyed|navigat/.test(String(error))) throw error;
      }
    }
  }

  private async tapOnce(parts: Part[]): Promise<void> {
    const reload = this.page.locator('#failure:not([hidden]) button');
    if (await reload.isVisible()) await reload.tap();
    if (await this.page.evaluate('window.gameState && !window.game')) await this.lookIn();
    const places = [
      await this.page.evaluate(placeOfLoadingButton),
      await this.page.evaluate(placeOfSkipButton),
    ];
    for (const part of parts) places.push(await this.page.evaluate(placeOf, part));
    const place = places.find((each) => each);
    if (place) await this.page.touchscreen.tap(...place);
  }

  /** Skips the story of a new player. */
  async skipStory(): Promise<void> {
    while (!this.steps.includes(STORY_OVER)) await this.trySkipping();
  }

  private async trySkipping(): Promise<void> {
    const place = await this.page.evaluate(placeOfSkipButton);
    if (place) await this.page.touchscreen.tap(...place);
    await this.page.evaluate(() => new Promise(requestAnimationFrame));
  }

  /**
   * Lets `TirelessPlayer` play until a condition is true, which is evaluated in the page. If it makes no progress or
   * finds an error, a picture is saved in `screenshots/`.
   */
  async play(holds: string, isCurious = true): Promise<unknown> {
    await this.page.evaluate((each) => game.player.start(each), isCurious);
    await this.page.waitForFunction(`${holds} || game.player.complaint`, undefined, {
      polling: 200,
      timeout: 0,
    });
    await this.page.evaluate(() => game.player.stop());
    const result = await this.page.evaluate(holds);
    if (result) return result;
    await this.page.screenshot({ path: 'screenshots/stuck.png' });
    throw new Error(
      await this.page.evaluate(() => `${game.player.complaint}. ${game.player.report}`),
    );
  }

  /** Returns the hero's data once the map is visible. A new player skips the story at once. */
  async onMap(): Promise<{ name?: string; level?: number; map?: number }> {
    while (!(await this.page.evaluate(isMapOpen))) await this.trySkipping();
    return this.page.evaluate(() => {
      const { hero, mapId } = game.Core;
      return { name: hero?.name, level: hero?.level, map: mapId };
    });
  }
}

/** Returns the centre of a member if a tap there would reach it. */
function placeOf([module, member]: Part): [number, number] | undefined {
  const screen = window.game?.facade.getMediatorSync<Mediator<Skin>>(module);
  const display = screen?.view.stage && screen.skin[member]?.display;
  if (!display?.stage) return undefined;
  const { x, y, width, height } = display.getBounds(display.stage);
  const [left, top] = [x + width / 2, y + height / 2];
  const { stage } = display;
  const isOnTop = display.contains(stage.hitTest(left, top));
  return isOnTop ? [left * stage.scale, top * stage.scale] : undefined;
}

function isMapOpen(): boolean {
  const isLoading = document.getElementById('homePageImage');
  return !isLoading && !!window.game?.Core.isLogin && !!window.game.Core.currentMap;
}

/** Returns the position of the button that skips the story, while it is visible. */
function placeOfSkipButton(): [number, number] | undefined {
  if (!window.game?.Core.isPveScene) return undefined;
  const { width, scale } = game.resizeMgr.stage;
  return [(width - 100) * scale, 50 * scale];
}

function placeOfLoadingButton(): [number, number] | undefined {
  const { stage } = window.game?.resizeMgr ?? {};
  // Until the loading screen appears, the page shows another picture, which has no button.
  if (!stage || document.getElementById('loadingUi')) return undefined;
  if (!game.ui.hasPackage('preloader')) return undefined;
  const screen = game.ui.create('preloader', 'Preloader');
  screen.setSize(stage.width, stage.height);
  const { x, y, width, height } = screen.m_login;
  screen.dispose();
  const [left, top] = [x + width / 2, y + height / 2];
  // The button is recognised by its width and by its listener for taps.
  for (let each = stage.hitTest(left, top); each !== stage; each = each.parent!) {
    if (each.width === width && each.hasListen('tap')) {
      return [left * stage.scale, top * stage.scale];
    }
  }
  return undefined;
}
