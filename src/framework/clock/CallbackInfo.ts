import { recyclable } from '../core/recyclable';

/** A callback with its receiver and arguments. Two records match if both callback and receiver are identical. */
export class CallbackInfo {
  callback: Function | null = null;
  thisObj: unknown = null;
  args: unknown[] = [];
  /** Time when the callback is due. Only used by `CallLater`. */
  time = 0;

  declare recycle: () => void;

  static get(callback: Function, thisObj?: unknown, ...args: unknown[]): CallbackInfo {
    const info = recyclable(CallbackInfo);
    info.init(callback, thisObj, args);
    return info;
  }

  /**
   * Adds a record at the end of the list. If the list has a record with the same callback and receiver, only replaces
   * its arguments.
   */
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
