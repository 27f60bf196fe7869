/**
 * Lets pages and their local server live N times as fast: `const clock = new FastClock(8, local)` before the server
 * starts, and `GamePage.open(site, 'ann', (page) => clock.lead(page))`. Call `stop` in the end.
 *
 * The game catches up 200 ms in one frame at most, so a page that draws 60 frames a second can go 8 to 10 times as fast.
 * On a busy machine frames take longer, and the clock slows down by itself. While a page loads it runs as usual: files
 * don't come any faster. Pictures are drawn only now and then.
 *
 * `game.play('game.player.task > 50')` lets the tireless player play such a page.
 */
import { fileURLToPath } from 'node:url';
import type { Page } from 'playwright-core';
import type { LocalGame } from '#tools/site/LocalGame';
import { bundleScript } from '#tools/site/pageScripts';

/** What passes between two frames of the game, in its own time. */
const MOST_MS_A_FRAME = 150;
/** As often as the server looks for what is due, in its own time. */
const SERVER_STEP_MS = 100;

const PAGE_CLOCK = fileURLToPath(new URL('pageClock.ts', import.meta.url));

/** The time is `time` at the device's moment `since`, and passes `speed` times as fast. */
export interface Pace {
  time: number;
  since: number;
  speed: number;
}

export class FastClock {
  private readonly deviceNow = Date.now;
  private readonly frames = new Map<Page, number>();
  private pace: Pace;
  private readonly stepping: NodeJS.Timeout;

  /** From now on this process lives by it, and the game's server with it. */
  constructor(
    private readonly speed: number,
    game: LocalGame,
  ) {
    const now = this.deviceNow();
    this.pace = { time: now, since: now, speed: 1 };
    Date.now = () => this.now;
    const step = () => game.gameServer?.game.clock.advance();
    this.stepping = setInterval(step, SERVER_STEP_MS / speed);
  }

  get now(): number {
    const { time, since, speed } = this.pace;
    return Math.floor(time + (this.deviceNow() - since) * speed);
  }

  /** To be called before the page opens anything. */
  async lead(page: Page): Promise<void> {
    page.on('close', () => this.frames.delete(page));
    await page.exposeFunction('askPace', (frameMs: number) => {
      this.frames.set(page, frameMs);
      this.setPace();
      return this.pace;
    });
    await page.addInitScript(await bundleScript(PAGE_CLOCK, false));
  }

  /** The page's phone sleeps for so long. Its server notices that, and then the phone wakes. */
  async sleep(page: Page, ms: number, isNoticed: () => Promise<unknown>): Promise<void> {
    const phone = await page.context().newCDPSession(page);
    await phone.send('Debugger.enable');
    await phone.send('Debugger.pause');
    this.setPace(ms);
    await isNoticed();
    await phone.send('Debugger.resume');
    await phone.detach();
  }

  stop(): void {
    clearInterval(this.stepping);
    Date.now = this.deviceNow;
  }

  /** As fast as the slowest page can follow. */
  private setPace(skipped = 0): void {
    const most = MOST_MS_A_FRAME / Math.max(...this.frames.values());
    const speed = Math.max(1, Math.min(this.speed, most));
    this.pace = { time: this.now + skipped, since: this.deviceNow(), speed };
  }
}
