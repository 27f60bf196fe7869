import type { NativeBridge } from '#platform-framework/platform/nativeBridge';

/** Plays the app around the page. Like the app, it never answers before a call has returned. */
export class NativeBridgeStub implements NativeBridge {
  /** Everything that the page has sent. */
  readonly calls: { name: string; text: string }[] = [];
  /** How many logins from now on the user cancels. */
  cancelledLogins = 0;
  /** What the app says about its user. */
  loginData: string;
  /** What payments end with. */
  payResult = '{"errcode":0}';
  private readonly callbacks = new Map<string, (text: string) => void>();

  constructor(
    user: string,
    private readonly showToast: (text: string) => void = () => {},
  ) {
    this.loginData = JSON.stringify({ token: user, openid: '', isGuest: 0 });
  }

  call(name: string, text: string): void {
    this.calls.push({ name, text });
    if (name === 'getUid') this.answerLogin();
    if (name === 'pay') this.answer('payResult', this.payResult);
    if (name === 'showToast') this.showToast(text);
  }

  addCallback(name: string, callback: (text: string) => void): void {
    this.callbacks.set(name, callback);
  }

  /** Sends the page a message, as the app does when its user acts there. */
  answer(name: string, text = ''): void {
    setTimeout(() => this.callbacks.get(name)?.(text));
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
