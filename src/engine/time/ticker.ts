import { FrameEndCalls } from './FrameEndCalls';
import { type FrameFunction, FrameList } from './FrameList';

/** Milliseconds by which a frame may come before it is due: no 60 Hz display is exact. */
const MAX_LEAD_MS = 2;

/**
 * The frame loop. Each frame runs in this order: tweens, frame functions, "enterFrame", calls deferred to the frame's
 * end, "render", the layout of screens, drawing. All of them see the same time.
 */
class Ticker {
  /**
   * Time of the running frame in milliseconds since 1970. Before the first frame, it is the time when the page started.
   * It never decreases, even if the device's clock is set back.
   */
  time = Date.now();
  frameRate = 60;
  /** Functions for each phase of a frame, mostly those of the engine itself. The game adds its functions with `add`. */
  readonly tweens = new FrameList();
  readonly enterFrame = new FrameList();
  readonly render = new FrameList();
  readonly layout = new FrameList();
  readonly drawing = new FrameList();

  private readonly functions = new FrameList();
  private readonly frameEnd = new FrameEndCalls();
  private paused = false;
  private isRunning = false;
  private started = false;
  private lastReading = 0;
  private setBack = 0;
  /** Time at which the next frame is due, by the clock that the browser passes to animation frames. */
  private dueTime = 0;

  add(callback: FrameFunction, receiver?: unknown): boolean {
    return this.functions.add(callback, receiver);
  }

  remove(callback: FrameFunction, receiver?: unknown): boolean {
    return this.functions.remove(callback, receiver);
  }

  /** Runs the callback after this frame's functions, or after the next frame's when no frame is running. */
  callAtFrameEnd(callback: Function, receiver?: unknown, argument?: unknown): void {
    this.frameEnd.add(callback, receiver, argument);
  }

  pause(): void {
    this.paused = true;
  }

  resume(): void {
    this.paused = false;
  }

  /** Follows the display's frames from now on, and skips some if there are more than `frameRate`. */
  start(): void {
    if (this.started) return;
    this.started = true;
    const follow = (displayTime: number) => {
      requestAnimationFrame(follow);
      const delay = displayTime - this.dueTime;
      if (delay < -MAX_LEAD_MS) return;
      const interval = 1000 / this.frameRate;
      // A frame that comes early delays the next one by half of this lead. If the whole lead counted, a display of 60.1
      // Hz would skip a frame every few seconds.
      this.dueTime = displayTime + interval - (delay < 0 ? delay / 2 : delay % interval);
      this.step();
    };
    requestAnimationFrame(follow);
  }

  /**
   * Time of the running frame, or of the clock between two frames: an animation that a message starts must not begin at
   * the time of the last frame, which is long ago on a slow phone.
   */
  get now(): number {
    return this.isRunning ? this.time : Math.max(this.time, Date.now() + this.setBack);
  }

  /** Runs all phases of one frame. */
  step(): void {
    if (this.paused) return;
    this.isRunning = true;
    this.readClock();
    this.tweens.run(this.time);
    this.functions.run(this.time);
    this.enterFrame.run(this.time);
    this.frameEnd.run();
    this.render.run(this.time);
    this.layout.run(this.time);
    this.drawing.run(this.time);
    this.isRunning = false;
  }

  private readClock(): void {
    const reading = Date.now();
    if (reading < this.lastReading) this.setBack += this.lastReading - reading;
    this.lastReading = reading;
    this.time = reading + this.setBack;
  }
}

export const ticker = new Ticker();
