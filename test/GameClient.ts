import { WebSocket } from 'ws';
import { frame } from '#framework/net/frames';
import type { Messages, Replies, Requests } from '#framework/net/messages.generated';
import { readFrom, writeTo } from '#framework/net/PB';
import { replyTypes, requestTypes } from '#server/sockets/commands';

type RecordOf<Types, C extends keyof Types> = Messages[Types[C] & keyof Messages];

interface Received {
  cmd: number;
  record: any;
}

/** A minimal client of the game server, which only sends and receives messages. */
export class GameClient {
  /** Received messages that no test has read yet. */
  readonly received: Received[] = [];
  private wake = () => {};

  private constructor(private readonly socket: WebSocket) {
    socket.on('message', (bytes) => {
      const { cmd, data } = readFrom('GameMsg', new Uint8Array(bytes as Buffer));
      this.received.push({ cmd, record: readFrom(replyTypes.get(cmd)!, data!) });
      this.wake();
    });
  }

  static async connect(port: number): Promise<GameClient> {
    const socket = new WebSocket(`ws://127.0.0.1:${port}/websocket`);
    const client = new GameClient(socket);
    await new Promise((resolve, reject) => socket.once('open', resolve).once('error', reject));
    return client;
  }

  /** Logs in with a role, or a new one if the account has none. Returns its id. */
  async login(userId: string): Promise<number> {
    const account = { userId, serverId: 1, pid: '' };
    this.send(1001, { ...account, loginType: 2 });
    let { roleDTO } = await this.next(1001);
    if (!roleDTO) {
      const looks = { job: '1', gender: 0, camp: '0', weixinadinfo: '', userType: 0 };
      this.send(1002, { ...account, name: userId, ...looks });
      ({ roleDTO } = await this.next(1002));
    }
    this.send(1003, { roleId: roleDTO!.id, weixinadinfo: '' });
    await this.next(1003);
    return roleDTO!.id;
  }

  send<C extends keyof Requests>(cmd: C, record: RecordOf<Requests, C>): void {
    const data = writeTo(record, requestTypes.get(cmd)!);
    this.socket.send(frame(writeTo({ cmd, data }, 'GameMsg')!));
  }

  /** Returns the next message of a command. Earlier messages are discarded. */
  async next<C extends keyof Replies>(cmd: C): Promise<RecordOf<Replies, C>> {
    for (;;) {
      const index = this.received.findIndex((message) => message.cmd === cmd);
      if (index >= 0) return this.received.splice(0, index + 1).at(-1)!.record;
      await new Promise<void>((resolve) => {
        this.wake = resolve;
      });
    }
  }

  close(): void {
    this.socket.terminate();
  }
}
