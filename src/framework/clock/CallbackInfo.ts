import { recyclable } from '../core/recyclable';

/** One callback with its receiver and arguments. Two records match when both are the very same. */
export class CallbackInfo {
  callback: Function | null = null;
  thisObj: unknown = null;
  args: unknown[] = [];
  /** When it is due; only call-laters set it. */
  time = 0;

  declare recycle: () => void;

  static get(callback: Function, thisObj?: unknown, ...args: unknown[]): CallbackInfo {
    const info = recyclable(CallbackInfo);
    info.init(callback, thisObj, args);
    return info;
  }

  /** The record of this pair in the list with its arguments replaced, or a new one at the end. */
  static addToList(
    list: CallbackInfo[],
    callback: Function,
    thisObj?: unknown,
    ...args: unknown[]
  ): CallbackInfo {
    for (const info of list) {
      if (!info.checkHandle(callback, thisObj)) continue;
      info.args = args;
      return info;
    }
    const info = CallbackInfo.get(callback, thisObj, ...args);
    list.push(info);
    return info;
  }

  init(callback: Function, thisObj: unknown, args: unknown[]): void {
    this.callback = callback;
    this.thisObj = thisObj;
    this.args = args;
  }

  checkHandle(callback: Function, thisObj: unknown): boolean {
    return this.callback === callback && this.thisObj === thisObj;
  }

  execute(recycle = true): unknown {
    const { callback, thisObj, args } = this;
    try {
      return callback?.apply(thisObj, args);
    } finally {
      if (recycle) this.recycle();
    }
  }

  onRecycle(): void {
    this.callback = null;
    this.thisObj = null;
    this.args = [];
  }
}
