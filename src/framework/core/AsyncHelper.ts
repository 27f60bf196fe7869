import { guard } from '#engine/faults';
import { CallbackInfo } from '../clock/CallbackInfo';

/** An object that becomes ready later and then runs callbacks. */
export interface IAsync {
  readonly isReady: boolean;
  addReadyExecute(callback: Function, receiver?: unknown, ...args: any[]): void;
  startSync(): unknown;
}

/** Returns whether an object implements `IAsync`. */
export function isIAsync(object: unknown): object is IAsync {
  const candidate = object as Partial<IAsync> | null | undefined;
  return (
    candidate?.addReadyExecute !== undefined &&
    typeof candidate.startSync === 'function' &&
    candidate.startSync.length === 0
  );
}

/**
 * Callbacks that wait until their owner is ready. Adding the same callback and receiver again only replaces its
 * arguments.
 */
export class AsyncHelper {
  isReady = false;
  readyExecutes: CallbackInfo[] | undefined;

  addReadyExecute(callback: Function, receiver?: unknown, ...args: unknown[]): void {
    if (this.isReady) {
      callback.apply(receiver, args);
      return;
    }
    this.readyExecutes ??= [];
    CallbackInfo.addToList(this.readyExecutes, callback, receiver, ...args);
  }

  readyNow(): void {
    if (this.isReady) return;
    this.isReady = true;
    const waiting = this.readyExecutes ?? [];
    this.readyExecutes = undefined;
    for (const info of waiting) guard(info.execute, info);
  }

  clearReadyExecute(): void {
    const waiting = this.readyExecutes ?? [];
    this.readyExecutes = undefined;
    while (waiting.length > 0) waiting.pop()!.recycle();
  }

  reset(): void {
    this.isReady = false;
    this.clearReadyExecute();
  }
}
