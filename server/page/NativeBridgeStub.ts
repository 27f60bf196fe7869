import type { NativeBridge } from '#platform-framework/platform/nativeBridge';

/** Stands in for the phone's app around the page. Like the app, it never answers before a call has returned. */
export class NativeBridgeStub implements NativeBridge {
  /** All calls from the page. */
  readonly calls: { name: string; text: string }[] = [];
  /** Number of logins that the user will cancel. */
  cancelledLogins = 0;
  /** Data of the user that the app sends after a login. */
  loginData: string;
  /** Result of all payments. If undefined, `askForMoney` decides. */
  payResult: string | undefined;
  private readonly callbacks = new Map<string, (text: string) => void>();

  constructor(
    user: string,
    private readonly showToast: (text: string) => void = () => {},
    /** Lets the player pay for an order, and calls `end` with the result. Some payments end without a result. */
    private readonly askForMoney?: (order: string, end: (result: string) => void) => void,
  ) {
    this.loginData = JSON.stringify({ token: user, openid: '', isGuest: 0 });
  }

  call(name: string, text: string): void {
    this.calls.push({ name, text });
    if (name === 'getUid') this.answerLogin();
    if (name === 'pay') this.pay(text);
    if (name === 'showToast') this.showToast(text);
  }

  addCallback(name: string, callback: (text: string) => void): void {
    this.callbacks.set(name, callback);
  }

  /** Sends a message to the page, as the app does after an action of its user. */
  answer(name: string, text = ''): void {
    setTimeout(() => this.callbacks.get(name)?.(text));
  }

  private pay(order: string): void {
    const end = (result: string) => this.answer('payResult', result);
    if (this.payResult === undefined) this.askForMoney?.(order, end);
    else end(this.payResult);
  }

  private answerLogin(): void {
    if (this.cancelledLogins > 0) {
      this.cancelledLogins--;
      this.answer('loginCancel');
    } else {
      this.answer('sendUidToJS', this.loginData);
    }
  }
}
