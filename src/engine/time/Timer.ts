import { EventDispatcher } from '../EventDispatcher';
import { ticker } from './ticker';

/**
 * Sends "timer" after each interval, at most once a frame, and "timerComplete" after the last one if there is a limit.
 * It pauses together with the frame clock.
 */
export class Timer extends EventDispatcher {
  /** Number of intervals since the last `reset`. */
  count = 0;
  private due = 0;

  constructor(
    readonly interval: number,
    readonly limit = Number.POSITIVE_INFINITY,
  ) {
    super();
  }

  start(): void {
    this.due = ticker.time + this.interval;
    ticker.tweens.add(this.tick, this);
  }

  stop(): void {
    ticker.tweens.remove(this.tick, this);
  }

  reset(): void {
    this.stop();
    this.count = 0;
  }

  private tick(now: number): void {
    if (now < this.due) return;
    this.due = Math.max(this.due + this.interval, now);
    this.count++;
    if (this.count >= this.limit) this.stop();
    this.dispatch('timer');
    if (this.count >= this.limit) this.dispatch('timerComplete');
  }
}
