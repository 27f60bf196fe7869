import type { DisplayObject } from '../display/DisplayObject';

/** A phone's line is away now and then. */
const PAUSE_MS = 5000;

/** Asks again for a picture that the line has lost, but only while somebody would see it. */
export class Retry {
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(
    private readonly display: DisplayObject,
    private readonly request: () => void,
  ) {}

  start(): void {
    this.stop();
    this.timer = setTimeout(() => (this.display.stage ? this.request() : this.start()), PAUSE_MS);
  }

  stop(): void {
    clearTimeout(this.timer);
  }
}
