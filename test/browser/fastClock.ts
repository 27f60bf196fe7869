/**
 * Makes pages and their local server run N times as fast: `const clock = new FastClock(8, local)` before the server
 * starts, and `GamePage.open(site, 'ann', (page) => clock.lead(page))`. Call `stop` at the end.
 *
 * The game advances by at most 200 ms in a frame, so a page with 60 frames a second can run 8 to 10 times as fast. On a
 * busy machine frames take longer, and the clock slows down automatically. While a page loads the clock runs at normal
 * speed, because files arrive no faster. Pictures are drawn only now and then.
 *
 * `game.play('game.player.task > 50')` lets `TirelessPlayer` play such a page.
 */
import { fileURLToPath } from 'node:url';
import type { Page } from 'playwright-core';
import type { LocalGame } from '#tools/site/LocalGame';
import { bundleScript } from '#tools/site/pageScripts';

/** Maximum milliseconds of game time between two frames. */
const MOST_MS_A_FRAME = 150;
/** Milliseconds of game time between the server's updates. */
const SERVER_STEP_MS = 100;

const PAGE_CLOCK = fileURLToPath(new URL('pageClock.ts', import.meta.url));

/**
 * State of the clock: when the device's clock showed `since`, the game's clock showed `time`. Since then, it has run
 * `speed` times as fast.
 */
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

  /** Replaces the clock of this process, which includes the game server. */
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

  /** Replaces the clock of a page. To be called before it opens anything. */
  async lead(page: Page): Promise<void> {
    page.on('close', () => this.frames.delete(page));
    await page.exposeFunction('askPace', (frameMs: number) => {
      this.frames.set(page, frameMs);
      this.setPace();
      return this.pace;
    });
    await page.addInitScript(await bundleScript(PAGE_CLOCK, false));
  }

  /** Simulates a phone that sleeps. The server notices it before the phone wakes up. */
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

  /** Sets the speed to one that the slowest page can follow. */
  private setPace(skipped = 0): void {
    const most = MOST_MS_A_FRAME / Math.max(...this.frames.values());
    const speed = Math.max(1, Math.min(this.speed, most));
    this.pace = { time: this.now + skipped, since: this.deviceNow(), speed };
  }
}
