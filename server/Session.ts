import type { WebSocket } from 'ws';
import type { Messages, Replies } from '#framework/net/messages.generated';
import { writeTo } from '#framework/net/PB';
import { replyTypes } from './commands';
import type { StoredRole } from './RoleStore';

export type Reply<C> = C extends keyof Replies ? Messages[Replies[C] & keyof Messages] : object;

/** One connected client. */
export class Session {
  /** The account, from the first message on, and its role, once it has logged in. */
  userId = '';
  player: StoredRole | undefined;

  constructor(private readonly socket: WebSocket) {}

  get isOpen(): boolean {
    return this.socket.readyState === this.socket.OPEN;
  }

  /** Sends the record that the client expects under this command, asked for or not. */
  push<C extends keyof Replies>(cmd: C, record: Reply<C>): void {
    const data = writeTo(record, replyTypes.get(cmd)!);
    this.sendBytes(writeTo({ cmd, data }, 'GameMsg')!);
  }

  sendBytes(bytes: Uint8Array): void {
    if (this.isOpen) this.socket.send(bytes);
  }

  /** Puts the player out; the client shows the text of the code. */
  kick(code: number): void {
    this.push(1004, { code: { ok: false, code } });
    this.close();
  }

  close(): void {
    this.socket.close();
  }
}
