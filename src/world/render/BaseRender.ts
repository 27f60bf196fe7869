import type { ActionInfo } from './ActionInfo';
import type { FrameInfo } from './FrameInfo';
import type { FrameState } from './UnitRes';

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
  /** When the running step began, and until when nothing changes. */
  private renderedTime = 0;
  private nextRenderTime = 0;
  private willRenderFrame: FrameInfo | undefined;
  /** The step whose event has been passed on: some steps are drawn twice. */
  private toldIdx = -1;

  get playSpeed(): number {
    return this.speed;
  }
  set playSpeed(value: number) {
    this.speed = Math.max(0, value);
  }

  /** Begins an action at its first step. */
  resetTime(time: number): void {
    this.renderedTime = time;
    this.nextRenderTime = time;
    this.idx = 0;
    this.toldIdx = -1;
  }

  /** Goes on by one step at most. Each is drawn when the one before has had its time. */
  onData(action: ActionInfo, now: number): void {
    if (now <= this.nextRenderTime) return;
    if (now - this.nextRenderTime > STALL_MS) this.nextRenderTime = this.renderedTime = now;
    const { idx } = this;
    const frame = action.frames[idx]!;
    this.willRenderFrame = frame;
    if (this.speed > 0) this.advance(frame, now);
    this.tellEvent(frame, idx, now);
    if (this.idx === action.frames.length) this.endPass(action.isLoop, now);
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
    this.loop = 0;
    this.curloop = 0;
    this.speed = 1;
  }

  private advance(frame: FrameInfo, now: number): void {
    const duration = frame.t * Math.max(1 / this.speed, LEAST_TIME) || now - this.renderedTime;
    const end = this.renderedTime + duration;
    if (now > end) this.renderedTime = end;
    else this.idx++;
    this.nextRenderTime = end;
  }

  /** The listener may begin another action. */
  private tellEvent({ e }: FrameInfo, idx: number, now: number): void {
    if (idx === this.toldIdx) return;
    this.toldIdx = idx;
    if (e !== 0) this.dispatchEvent(e, now);
  }

  private endPass(isLoop: boolean, now: number): void {
    this.idx = 0;
    this.toldIdx = -1;
    this.curloop++;
    const isOver = this.loop > 0 ? this.curloop >= this.loop : this.loop === 0 && !isLoop;
    if (!isOver) return;
    this.curloop = 0;
    this.doComplete(now);
  }
}
