import { Global } from '#framework/clock/Global';

/**
 * Repeats a request until it is stopped. Each answer of the server leads to the next request. The user of this class
 * calls `stop` when its page closes, when a request is refused and when the connection is lost.
 */
export class AutoRun {
  isRunning = false;
  /** Number of requests since the run started. */
  steps = 0;

  constructor(
    /** Sends the next request. Returns false if none is possible. */
    private readonly ask: () => boolean,
    /** Called when the run has started or stopped. */
    private readonly changed: (isRunning: boolean) => void,
    /** Milliseconds before the first request. */
    private readonly delay = 0,
  ) {}

  toggle(): void {
    if (this.isRunning) this.stop();
    else {
      this.isRunning = true;
      this.changed(true);
      if (this.delay > 0) this.goOn(this.delay);
      else this.takeStep();
    }
  }

  private takeStep(): void {
    this.steps++;
    if (!this.ask()) this.stop();
  }

  /** Sends the next request after a pause. To be called after each answer of the server. */
  goOn(pause: number): void {
    if (this.isRunning) Global.callLater(this.takeStep, pause, this);
  }

  stop(): void {
    if (!this.isRunning) return;
    this.isRunning = false;
    this.steps = 0;
    Global.clearCallLater(this.takeStep, this);
    this.changed(false);
  }
}
