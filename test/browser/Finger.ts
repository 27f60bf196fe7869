/*
 * Sends raw touch events through a DevTools session of one page, where a drag is a press, several
 * moves and a lift in this order.
 */
import type { CDPSession, Page } from 'playwright-core';

type Point = readonly [x: number, y: number];

/** A finger that presses and drags. Playwright's own touches can only tap. */
export class Finger {
  static async on(page: Page): Promise<Finger> {
    return new Finger(await page.context().newCDPSession(page));
  }

  private constructor(private readonly session: CDPSession) {}

  press(at: Point): Promise<void> {
    return this.send('touchStart', [at]);
  }

  moveTo(at: Point): Promise<void> {
    return this.send('touchMove', [at]);
  }

  lift(): Promise<void> {
    // In the protocol, the end of a touch carries no points.
    return this.send('touchEnd', []);
  }

  async drag(from: Point, to: Point, steps = 3): Promise<void> {
    await this.press(from);
    for (let step = 1; step <= steps; step++) {
      // From x = 0 to x = 90 in 3 steps, the moves go to 30, 60 and 90, so the last one lands
      // exactly on the target.
      const way = (axis: 0 | 1) => from[axis] + ((to[axis] - from[axis]) * step) / steps;
      await this.moveTo([way(0), way(1)]);
    }
    await this.lift();
  }

  private async send(type: 'touchStart' | 'touchMove' | 'touchEnd', points: Point[]) {
    const touchPoints = points.map(([x, y]) => ({ x, y }));
    await this.session.send('Input.dispatchTouchEvent', { type, touchPoints });
  }
}
