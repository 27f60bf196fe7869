import { clock } from '../clock';
import { parseRecord } from '../common/json';
import type { PlatformFacade } from '../facade/PlatformFacade';
import { guard } from '../faults';
import { pageStorage } from '../pageStorage';
import type { LoginRequest } from '../service/PlatformLoginService';
import type { AccountRecord, Failure } from '../types';
import {
  type Area,
  HostAdapter,
  type PayResult,
  type ShareController,
  type ShareFailure,
  type ShareSuccess,
} from './HostAdapter';
import { callNative, onNative } from './nativeBridge';

/** Connects the page with the app around it: in this build, a native app that shows the page in a web view. */
export class NativeShellAdapter extends HostAdapter {
  /** Chance in percent that a share succeeds at once. Otherwise it fails, but only once for each type of share. */
  SHARE_FAIL = 25;
  /** Whether the one random failure of each type of share has happened. */
  readonly shareCount: Record<string, boolean> = {};
  platUid = '';
  platUserName = '';
  platformId = 0;
  /** Picture and title for shares without their own. */
  extraShareInfo?: { imgurl: string; title: string };
  private owner!: PlatformFacade;
  private controller?: ShareController;
  private rejectPay?: (result: PayResult) => void;

  init(owner: PlatformFacade, channelId: number): void {
    this.owner = owner;
    this.platformId = channelId;
    this.platUid = '';
    this.platUserName = '';
  }

  bindController(controller: ShareController): void {
    this.controller = controller;
  }

  PTLogin(_exParam: unknown, success: (account: AccountRecord) => void, failure: Failure): void {
    if (!globalThis.ExternalInterface) {
      failure(-1, 0, 'no native bridge');
      return;
    }
    onNative('sendUidToJS', (text) => {
      const user = parseRecord(text);
      if (user) this.owner.login.login(loginRequest(user, success, failure));
      else failure(-1, 0, 'login data err');
    });
    onNative('loginOut', () => this.reloadGame());
    onNative('changeAccount', () => this.reloadGame());
    onNative('loginCancel', () => failure(-1, 0, 'user cancel'));
    callNative('getUid', '');
  }

  /** Starts a payment. The app handles one at a time, so a new one ends the earlier one. */
  pay(order: object): Promise<PayResult> {
    this.rejectPay?.({ errcode: 102, errmsg: '已发起新的支付' });
    return new Promise((resolve, reject) => {
      this.rejectPay = reject;
      onNative('payResult', (text) => {
        const result = parseRecord(text) ?? { errcode: 101, errmsg: '解析支付结果出错' };
        if (result.errcode) reject(result);
        else resolve(result);
      });
      callNative('pay', JSON.stringify(order));
    });
  }

  async reportRoleInfo(role: object): Promise<void> {
    callNative('reportRoleInfo', JSON.stringify(role));
  }

  PTShowToast(text: string): void {
    callNative('showToast', text);
  }

  PTVibrateShort(): void {
    callNative('vibrate', '0');
  }

  PTVibrateLong(): void {
    callNative('vibrate', '1');
  }

  /** Does nothing, because the app has no advertisements. */
  override PTADWatch(): void {}

  reloadGame(): void {
    location.reload();
  }

  setLocalStorage(key: string, value: string): void {
    pageStorage()?.setItem(key, value);
  }

  getLocalStorage(key: string): string | null {
    return pageStorage()?.getItem(key) ?? null;
  }

  removeStorage(key: string): void {
    pageStorage()?.removeItem(key);
  }

  override commonShare(
    image: string,
    title: string,
    type: string,
    param: unknown,
    success: ShareSuccess,
    failure: ShareFailure,
    extra?: string,
  ): void {
    const picture = image || this.extraShareInfo?.imgurl || '';
    this.share(type, param, extra, success, failure, (text) =>
      this.PTShare(title || this.extraShareInfo?.title || '', picture, text),
    );
  }

  override captureShare(
    area: Area,
    title: string,
    type: string,
    param: unknown,
    success: ShareSuccess,
    failure: ShareFailure,
    extra?: string,
  ): void {
    this.share(type, param, extra, success, failure, (text) =>
      this.PTShareCapture(title || this.extraShareInfo?.title || '', area, text),
    );
  }

  private share(
    type: string,
    param: unknown,
    extra: string | undefined,
    success: ShareSuccess,
    failure: ShareFailure,
    start: (shareText: string) => void,
  ): void {
    const started = clock.now();
    const text = this.owner.makeShareParam(type, param, extra);
    const id = this.owner.currUUID();
    start(text);
    if (!this.controller) {
      guard(() => failure(-100, text, id));
      return;
    }
    this.controller.scheduleOnce(() => {
      const elapsed = clock.now() - started;
      const code = this.shareResult(type, elapsed);
      guard(() => (code ? failure(code, text, id, elapsed) : success(text, id, elapsed)));
    }, 0.5);
  }

  /**
   * Returns the result of a share, with 0 for success. The app can't tell whether something was really shared, so the
   * player must have been away long enough, and each type may fail once at random.
   */
  private shareResult(type: string, elapsed: number): number {
    this.shareCount[type] ??= false;
    if (!this.shareCount[type] && 100 * Math.random() > this.SHARE_FAIL) {
      this.shareCount[type] = true;
      return -1;
    }
    return elapsed > this.SHARE_TIME ? 0 : -2;
  }
}

/**
 * Builds the login request from the account fields of `user` only, so that the callbacks receive no other data of the
 * app.
 */
function loginRequest(
  user: Record<string, any>,
  successcb: (account: AccountRecord) => void,
  failcb: Failure,
): LoginRequest {
  const { token, openid, isGuest, anonymousToaken, pkgName, polySdkChannel, polySdkSubchannel } =
    user;
  return {
    token,
    openid,
    isGuest,
    anonymousToaken,
    pkgName,
    polySdkChannel,
    polySdkSubchannel,
    successcb,
    failcb,
  };
}
