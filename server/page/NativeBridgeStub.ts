import type { NativeBridge } from '#platform-framework/platform/nativeBridge';

/** Plays the app around the page. Like the app, it never answers before a call has returned. */
export class NativeBridgeStub implements NativeBridge {
  /** Everything that the page has sent. */
  readonly calls: { name: string; text: string }[] = [];
  /** How many logins from now on the user cancels. */
  cancelledLogins = 0;
  /** What the app says about its user. */
  loginData: string;
  /** What payments end with at once. Otherwise the player decides. */
  payResult: string | undefined;
  private readonly callbacks = new Map<string, (text: string) => void>();

  constructor(
    user: string,
    private readonly showToast: (text: string) => void = () => {},
    /** Lets the player pay for an order, and tells how that has ended, if at all. */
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

  /** Sends the page a message, as the app does when its user acts there. */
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
