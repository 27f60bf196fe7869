import { ticker } from '#engine/time/ticker';
import type { IAsync } from './AsyncHelper';

/** Calls back once when all services on which an object depends are ready, at the end of that frame. */
export class DependerHelper {
  unreadyDepender: IAsync[] = [];
  private checkPending = false;
  private readonly args: unknown[];

  constructor(
    private readonly host: unknown,
    private readonly callback: Function,
    ...args: unknown[]
  ) {
    this.args = args;
  }

  addDepend(dependency: IAsync): void {
    if (dependency.isReady) {
      this.readyHandler(dependency);
      return;
    }
    this.unreadyDepender.push(dependency);
    dependency.addReadyExecute(this.readyHandler, this, dependency);
  }

  readyHandler(dependency: IAsync): void {
    this.unreadyDepender = this.unreadyDepender.filter((each) => each !== dependency);
    this.check();
  }

  check(): void {
    if (this.checkPending) return;
    this.checkPending = true;
    ticker.callAtFrameEnd(this.checkNow, this);
  }

  private checkNow(): void {
    this.checkPending = false;
    const unready = this.unreadyDepender.filter((each) => !each.isReady);
    if (unready.length === 0) {
      this.unreadyDepender = [];
      this.callback.apply(this.host, this.args);
      return;
    }
    for (const dependency of unready) dependency.startSync();
  }
}
