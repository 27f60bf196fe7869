import { tickMgr } from './tickMgr';

/** Runs functions one per frame, so that no single frame takes long. */
export class FrameSteps {
  private waiting: (() => unknown)[] = [];

  /** Starts new steps. Waiting steps of an earlier start are dropped. */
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
