import { tickMgr } from './tickMgr';

/** Runs functions one per frame, so that no single frame takes long. */
export class FrameSteps {
  private waiting: (() => unknown)[] = [];

  /** Runs these functions, one in each frame. Functions that still wait from an earlier call are dropped. */
  start(steps: readonly (() => unknown)[]): void {
    this.waiting = [...steps];
    tickMgr.add(this.next, this);
  }

  private next(): void {
    const step = this.waiting.shift();
    if (this.waiting.length === 0) tickMgr.remove(this.next, this);
    step?.();
  }
}
