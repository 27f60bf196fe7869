import type { DisplayObject } from '../display/DisplayObject';

/** Milliseconds until a failed download is repeated, because phones lose their connection now and then. */
const PAUSE_MS = 5000;

/** Repeats the download of a picture, but only while it would be visible. */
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
