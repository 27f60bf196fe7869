import { fileURLToPath } from 'node:url';
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { UIObject } from '#engine/ui/UIObject';
import type { Mediator } from '#framework/modules/Mediator';
import { bundleScript } from '#tools/site/pageScripts';
import type { Site } from './browser';
import type { Lookout } from './lookout';

declare const game: Lookout;

type Skin = Record<string, UIObject & { text: string }>;
type Part = readonly [module: number, member: string];

const BRIDGE = fileURLToPath(new URL('../../server/page/nativeBridge.ts', import.meta.url));
const PATIENCE = { timeout: 30_000 };

/** The game as a player has it before him. */
export class GamePage {
  /** What the game has written into its log. */
  readonly log: string[] = [];

  private constructor(
    readonly page: Page,
    private readonly url: string,
  ) {
    page.on('console', (line) => this.log.push(line.text()));
  }

  /** In a browser that has never seen the game. The page gets the stand-in for the app around it. */
  static async open(
    site: Site,
    user: string,
    prepare?: (page: Page) => unknown,
  ): Promise<GamePage> {
    const opened = new GamePage(await site.newPage(), `${site.url}?user=${user}`);
    await opened.page.addInitScript(await bundleScript(BRIDGE, false));
    await prepare?.(opened.page);
    await opened.load();
    return opened;
  }

  /** Starts the game, for the first time or anew. */
  async load(): Promise<void> {
    this.log.length = 0;
    await this.page.goto(this.url);
    await this.page.waitForFunction('window.gameState');
    await this.page.addScriptTag({ type: 'module', url: 'lookout.js' });
  }

  /** The milestones of the start that have been passed, in their order. */
  get steps(): number[] {
    return this.log.flatMap((line) => Number(/step=(\d+)$/.exec(line)?.[1]) || []);
  }

  async reach(step: number): Promise<void> {
    await expect.poll(() => this.steps, PATIENCE).toContain(step);
  }

  async logs(text: string): Promise<void> {
    await expect.poll(() => this.log.join('\n'), PATIENCE).toContain(text);
  }

  /** Waits until a member of a screen can be tapped, and taps it. */
  async tap(...part: Part): Promise<void> {
    const place = await this.page.waitForFunction(placeOf, part);
    await this.page.touchscreen.tap(...(await place.jsonValue())!);
  }

  /** The text of a member, while its screen shows. */
  text(...part: Part): Promise<string | undefined> {
    return this.page.evaluate(([module, member]) => {
      const screen = game.facade.getMediatorSync<Mediator<Skin>>(module);
      return screen?.view.stage ? screen.skin[member]!.text : undefined;
    }, part);
  }

  /** Taps the button in the middle of the loading screen's foot. */
  async pressLoadingButton(): Promise<void> {
    const place = await this.page.evaluate(() => {
      const screen = game.ui.create('preloader', 'Preloader');
      screen.setSize(innerWidth, innerHeight);
      const { x, y, width, height } = screen.m_login;
      return [x + width / 2, y + height / 2] as const;
    });
    await this.page.touchscreen.tap(...place);
  }

  /** Who plays where, once the loading screen has gone. */
  async onMap(): Promise<{ name?: string; level?: number; map?: number }> {
    await this.page.waitForFunction(() => !document.getElementById('homePageImage'));
    return this.page.evaluate(() => {
      const { hero, mapId } = game.Core;
      return { name: hero?.name, level: hero?.level, map: mapId };
    });
  }
}

/** The middle of a member that a finger would reach there. */
function placeOf([module, member]: Part): [number, number] | undefined {
  const screen = game.facade.getMediatorSync<Mediator<Skin>>(module);
  const display = screen?.view.stage && screen.skin[member]?.display;
  if (!display?.stage) return undefined;
  const { x, y, width, height } = display.getBounds(display.stage);
  const middle: [number, number] = [x + width / 2, y + height / 2];
  return display.contains(display.stage.hitTest(...middle)) ? middle : undefined;
}
