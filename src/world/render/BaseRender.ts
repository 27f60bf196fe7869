import type { ActionInfo } from './frames/ActionInfo';
import type { FrameInfo } from './frames/FrameInfo';
import type { FrameState } from './frames/UnitRes';

/** If no frame was drawn for this time, an animation continues where it was, instead of skipping frames. */
const STALL_MS = 200;
/** Minimum duration of a frame at high speed, as a share of its usual duration */
const MIN_DURATION = 0.01;

/** Determines which frame of an action is shown */
export abstract class BaseRender implements FrameState {
  /** Action, direction and number of the picture that was drawn last */
  a = 0;
  d = 0;
  f = 0;
  /** Index of the action's next step */
  idx = 0;
  /** Number of times that the action plays. With 0, the data of the action determine whether it repeats. */
  loop = 0;

  private curloop = 0;
  private speed = 1;
  /** Time when the next step is due */
  private nextRenderTime = 0;
  private willRenderFrame: FrameInfo | undefined;

  get playSpeed(): number {
    return this.speed;
  }
  set playSpeed(value: number) {
    this.speed = Math.max(0, value);
  }

  /** Restarts the animation at its first frame. */
  resetTime(time: number): void {
    this.nextRenderTime = time;
    this.idx = 0;
  }

  /** Advances to the step that is due. Steps that a slow device has no time to draw still dispatch their events. */
  onData(action: ActionInfo, now: number): void {
    if (now - this.nextRenderTime > STALL_MS) this.nextRenderTime = now;
    else if (now <= this.nextRenderTime) return;
    if (this.idx === action.frames.length) this.complete(action, now);
    else {
      do this.step(action, now);
      while (now > this.nextRenderTime && this.idx < action.frames.length);
    }
  }

  /** Draws the step that is due. */
  doRender(now: number): void {
    const frame = this.willRenderFrame;
    if (!frame) return;
    this.willRenderFrame = undefined;
    this.renderFrame(frame, now);
  }

  protected abstract renderFrame(frame: FrameInfo, now: number): void;
  protected abstract doComplete(now: number): void;
  protected dispatchEvent(_event: number, _now: number): void {}

  /** Resets the object for its pool. */
  onRecycle(): void {
    this.willRenderFrame = undefined;
    this.nextRenderTime = Number.POSITIVE_INFINITY;
    this.loop = 0;
    this.curloop = 0;
    this.speed = 1;
  }

  private step({ frames, isLoop }: ActionInfo, now: number): void {
    const frame = frames[this.idx]!;
    this.willRenderFrame = frame;
    if (this.speed === 0) {
      this.nextRenderTime = now;
      return;
    }
    this.idx++;
    // Don't wait after the last step, so that the action ends as soon as this step is shown.
    if (this.idx < frames.length || this.startsAgain(isLoop)) this.wait(frame, now);
    // Dispatch the event last, because a listener may start another action, which resets the values that are set above.
    if (frame.e !== 0) this.dispatchEvent(frame.e, now);
  }

  private wait({ t }: FrameInfo, now: number): void {
    const duration = t * Math.max(1 / this.speed, MIN_DURATION);
    this.nextRenderTime = duration > 0 ? this.nextRenderTime + duration : now;
  }

  private startsAgain(isLoop: boolean): boolean {
    const isOver = this.loop > 0 ? this.curloop + 1 >= this.loop : this.loop === 0 && !isLoop;
    if (isOver) return false;
    this.idx = 0;
    this.curloop++;
    return true;
  }

  private complete({ frames }: ActionInfo, now: number): void {
    // The last step gets its full duration, in case the same action follows.
    this.wait(frames.at(-1)!, now);
    this.idx = 0;
    this.curloop = 0;
    this.doComplete(now);
  }
}
