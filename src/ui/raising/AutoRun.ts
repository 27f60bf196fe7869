import { Global } from '#framework/clock/Global';

/**
 * Takes steps one after another while the player lets it. Each answer of the server leads to the next step; who uses it
 * calls `stop` when its page closes, when a request is refused and when the connection is lost.
 */
export class AutoRun {
  isRunning = false;
  /** How many steps it has taken. */
  steps = 0;

  constructor(
    /** Asks the server for the next step. False when there is none to take, or nobody to ask. */
    private readonly ask: () => boolean,
    /** Tells the player. */
    private readonly changed: (isRunning: boolean) => void,
    /** Before the first step. */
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

  /** The server has answered. */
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
