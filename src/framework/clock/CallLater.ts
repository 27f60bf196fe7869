import { guard } from '#engine/faults';
import { CallbackInfo } from './CallbackInfo';

const DEFAULT_DELAY = 16;

/** Callbacks that run once after a delay. Scheduling the same callback and receiver again replaces the earlier call. */
export class CallLater {
  private pending: CallbackInfo[] = [];
  private readonly due: CallbackInfo[] = [];

  callLater(
    callback: Function,
    now: number,
    delay = 0,
    thisObj?: unknown,
    ...args: unknown[]
  ): void {
    const info = CallbackInfo.addToList(this.pending, callback, thisObj, ...args);
    info.time = now + (delay || DEFAULT_DELAY);
  }

  clearCallLater(callback: Function, thisObj?: unknown): void {
    const index = this.pending.findLastIndex((info) => info.checkHandle(callback, thisObj));
    if (index >= 0) this.pending.splice(index, 1)[0]!.recycle();
  }

  /**
   * Runs all callbacks that are due. They are removed before the first one runs, so that each can schedule itself
   * again.
   */
  tick(now: number): void {
    const { pending, due } = this;
    let kept = 0;
    for (const info of pending) {
      if (info.time < now) due.push(info);
      else pending[kept++] = info;
    }
    pending.length = kept;
    while (due.length > 0) {
      const info = due.pop()!;
      guard(info.execute, info);
    }
  }
}
