import type { ActionInfo } from './frames/ActionInfo';
import type { FrameInfo } from './frames/FrameInfo';
import type { FrameState } from './frames/UnitRes';

/** What a longer stall takes away is dropped, not raced through. */
const STALL_MS = 200;
/** However high the speed, a frame keeps this share of its time. */
const LEAST_TIME = 0.01;

/** Finds out which frame of an action shows now. */
export abstract class BaseRender implements FrameState {
  /** The picture that was drawn last: its action, stored direction and number. */
  a = 0;
  d = 0;
  f = 0;
  /** The step of the action that comes next. */
  idx = 0;
  /** How often to play the action; 0 leaves that to the action itself. */
  loop = 0;

  private curloop = 0;
  private speed = 1;
  /** When the next step is due. */
  private nextRenderTime = 0;
  private willRenderFrame: FrameInfo | undefined;

  get playSpeed(): number {
    return this.speed;
  }
  set playSpeed(value: number) {
    this.speed = Math.max(0, value);
  }

  /** Begins an action at its first step. */
  resetTime(time: number): void {
    this.nextRenderTime = time;
    this.idx = 0;
  }

  /** Goes on to the step that is due. Those that a slow device has no time to draw have their say, too. */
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

  /** For the pool. */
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
    // The action is over as soon as its last step shows.
    if (this.idx < frames.length || this.startsAgain(isLoop)) this.wait(frame, now);
    // The listener may begin another action.
    if (frame.e !== 0) this.dispatchEvent(frame.e, now);
  }

  private wait({ t }: FrameInfo, now: number): void {
    const duration = t * Math.max(1 / this.speed, LEAST_TIME);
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
    // Should the same action follow, its last step has had its time.
    this.wait(frames.at(-1)!, now);
    this.idx = 0;
    this.curloop = 0;
    this.doComplete(now);
  }
}
