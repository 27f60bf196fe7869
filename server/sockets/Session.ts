import type { WebSocket } from 'ws';
import { guard } from '#engine/faults';
import type { messageLine } from '#framework/net/messageLine';
import type { Messages, Replies } from '#framework/net/messages.generated';
import { writeTo } from '#framework/net/PB';
import type { Player } from '#server/rules/Player';
import { replyTypes } from './commands';

export type Reply<C> = C extends keyof Replies ? Messages[Replies[C] & keyof Messages] : object;

/** Who reads nothing while so many bytes wait for it is gone, or means no good. */
const MOST_WAITING = 8 * 1024 * 1024;

/** One connected client. */
export class Session {
  /** Sees every message, for developers. */
  static watch:
    | ((session: Session, ...message: Parameters<typeof messageLine>) => void)
    | undefined;
  /** The account, from the first message on, and its role, once it has logged in. */
  userId = '';
  player: Player | undefined;
  /** When the client last said something, by the device's time. */
  lastHeard = Date.now();
  /** What waits for the reply to the present request. */
  private waiting: (() => void)[] | undefined;

  constructor(private readonly socket: WebSocket) {}

  get isOpen(): boolean {
    return this.socket.readyState === this.socket.OPEN;
  }

  /** Sends the record that the client expects under this command, asked for or not. */
  push<C extends keyof Replies>(cmd: C, record: Reply<C>): void {
    const type = replyTypes.get(cmd)!;
    Session.watch?.(this, 'sent', cmd, type, record);
    const data = writeTo(record, type);
    this.sendBytes(writeTo({ cmd, data }, 'GameMsg')!);
  }

  sendBytes(bytes: Uint8Array): void {
    if (this.socket.bufferedAmount > MOST_WAITING) this.cut();
    else if (this.isOpen) this.socket.send(bytes);
  }

  /** Does what answers a request, and then all that was to come after the reply. */
  during(request: () => void): void {
    const waiting: (() => void)[] = [];
    this.waiting = waiting;
    try {
      request();
    } finally {
      this.waiting = undefined;
    }
    for (const action of waiting) guard(action, undefined);
  }

  after(action: () => void): void {
    if (this.waiting) this.waiting.push(action);
    else action();
  }

  /** Puts the player out; the client shows the text of the code. */
  kick(code: number): void {
    this.push(1004, { code: { ok: false, code } });
    this.close();
  }

  close(): void {
    this.socket.close();
  }

  /** Ends the connection without a word. */
  cut(): void {
    this.socket.terminate();
  }
}
