import { FHost } from './FHost';

const IDLE = 0;
const SYNCING = 1;
const READY = 2;

/** Base class of services. A service that has become ready stays ready. */
export class Proxy extends FHost {
  protected state = IDLE;

  override get isReady(): boolean {
    return this.state === READY;
  }

  override startSync(): boolean {
    if (this.state === READY) this.selfReady();
    else if (this.state === IDLE) {
      this.state = SYNCING;
      this._startSync();
    }
    return false;
  }

  protected _startSync(): void {}
  protected parseSelfData(): void {}

  protected selfReady(): void {
    this.parseSelfData();
    if (this._dependerHelper) this._dependerHelper.check();
    else this.allReadyHandler();
  }

  override dependerReadyCheck(): void {
    this.allReadyHandler();
  }

  private allReadyHandler(): void {
    if (this.state === READY) return;
    this.afterAllReady();
    this.state = READY;
    this._asyncHelper?.readyNow();
  }
}
