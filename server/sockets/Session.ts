import type { WebSocket } from 'ws';
import { guard } from '#engine/faults';
import type { messageLine } from '#framework/net/messageLine';
import type { Messages, Replies } from '#framework/net/messages.generated';
import { writeTo } from '#framework/net/PB';
import type { Player } from '#server/rules/Player';
import { replyTypes } from './commands';

export type Reply<C> = C extends keyof Replies ? Messages[Replies[C] & keyof Messages] : object;

/** Bytes that may wait to be sent. A client that exceeds this limit has stopped reading, and is disconnected. */
const MAX_BUFFERED_BYTES = 8 * 1024 * 1024;

/** The connection of one client. */
export class Session {
  /** Called with every message, for the message log of developers. */
  static watch:
    | ((session: Session, ...message: Parameters<typeof messageLine>) => void)
    | undefined;
  /** Account id, known from the first message on. */
  userId = '';
  player: Player | undefined;
  /** Time of the last message from the client, in milliseconds of the device's clock. */
  lastHeard = Date.now();
  /** Actions to run after the reply to the current request. */
  private waiting: (() => void)[] | undefined;

  constructor(private readonly socket: WebSocket) {}

  get isOpen(): boolean {
    return this.socket.readyState === this.socket.OPEN;
  }

  /** Sends a record under a command, as a reply or unrequested. */
  push<C extends keyof Replies>(cmd: C, record: Reply<C>): void {
    const type = replyTypes.get(cmd)!;
    Session.watch?.(this, 'sent', cmd, type, record);
    const data = writeTo(record, type);
    this.sendBytes(writeTo({ cmd, data }, 'GameMsg')!);
  }

  sendBytes(bytes: Uint8Array): void {
    if (this.socket.bufferedAmount > MAX_BUFFERED_BYTES) this.cut();
    else if (this.isOpen) this.socket.send(bytes);
  }

  /** Handles a request, then runs the actions postponed with `after`. */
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

  /** Disconnects the player. The client shows the text of the error code. */
  kick(code: number): void {
    this.push(1004, { code: { ok: false, code } });
    this.close();
  }

  close(): void {
    this.socket.close();
  }

  /** Drops the connection without a closing message. */
  cut(): void {
    this.socket.terminate();
  }
}
