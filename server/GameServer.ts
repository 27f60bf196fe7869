import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { type WebSocket, WebSocketServer } from 'ws';
import { unframe } from '#framework/net/frames';
import type { Messages, Replies, Requests } from '#framework/net/messages.generated';
import { readFrom } from '#framework/net/PB';
import { defaultReply, replyTypes, requestTypes } from './commands';
import { type Reply, Session } from './Session';

type Request<C> = C extends keyof Requests ? Messages[Requests[C] & keyof Messages] : object;

/**
 * What one feature answers, by command id. A returned record goes back under the same command; who returns
 * nothing pushes what there is to say through the session.
 */
export type Answers = {
  [C in keyof Requests]?: (
    session: Session,
    request: Request<C>,
  ) => C extends keyof Replies ? Reply<C> | undefined | void : void;
};

/** A feature of the server: its answers, and what it does when a client goes. */
export interface ServerFeature {
  answers?: Answers;
  /** What developers can do to their own hero, without hours of play. */
  commands?: Record<string, (session: Session, ...args: string[]) => void>;
  /** A role has logged in, for the first time or after a lost connection: the time for everything unasked. */
  entered?(session: Session): void;
  left?(session: Session): void;
  stop?(): void;
}

export interface ReceivedMessage {
  cmd: number;
  record: object;
}

/** A server that runs all day keeps no more messages than this. */
const MEMORY = 1000;

const ROLE_LOGIN = 1003;

/** The stand-in for the real game server: the same messages, a small world in memory. */
export class GameServer {
  readonly sessions = new Set<Session>();
  /** What arrived last, for tests. */
  readonly received: ReceivedMessage[] = [];
  /** While set, new connections are turned away. */
  refusing = false;
  log: (line: string) => void = () => {};
  private readonly answers = new Map<number, (session: Session, request: any) => object | void>();
  private http: Server | undefined;
  private sockets: WebSocketServer | undefined;

  constructor(private readonly features: readonly ServerFeature[] = []) {
    for (const feature of features) {
      for (const [cmd, answer] of Object.entries(feature.answers ?? {})) {
        this.answers.set(Number(cmd), answer as (session: Session, request: any) => object | void);
      }
    }
  }

  /** Listens, on a free port unless one is given, and tells which it is. */
  async start(port = 0): Promise<number> {
    this.http = createServer((_, response) => response.writeHead(426).end());
    this.sockets = new WebSocketServer({
      server: this.http,
      path: '/websocket',
      verifyClient: () => !this.refusing,
    });
    this.sockets.on('connection', (socket, request) =>
      this.welcome(socket, request.socket.remoteAddress),
    );
    await new Promise<void>((resolve, reject) => {
      this.http!.once('error', reject).listen(port, resolve);
    });
    return (this.http.address() as AddressInfo).port;
  }

  async stop(): Promise<void> {
    this.dropAll();
    for (const feature of this.features) feature.stop?.();
    this.sockets?.close();
    await new Promise((resolve) => this.http?.close(resolve));
  }

  /** Cuts every connection, as a bad network would. */
  dropAll(): void {
    for (const socket of this.sockets?.clients ?? []) socket.terminate();
  }

  receivedOf(cmd: number): object[] {
    return this.received.filter((message) => message.cmd === cmd).map(({ record }) => record);
  }

  /** Takes a client that has connected. */
  welcome(socket: WebSocket, from = 'this process'): void {
    const session = new Session(socket);
    this.sessions.add(session);
    this.log(`connected from ${from}`);
    socket.on('message', (frame) => this.handle(session, new Uint8Array(frame as Buffer)));
    socket.on('error', () => socket.terminate());
    socket.on('close', () => this.part(session));
  }

  private part(session: Session): void {
    this.sessions.delete(session);
    for (const feature of this.features) feature.left?.(session);
    this.log('disconnected');
  }

  /** A client that sends nonsense loses its connection; the others go on. */
  private handle(session: Session, frame: Uint8Array): void {
    try {
      const { cmd, record } = readRequest(frame);
      this.remember({ cmd, record });
      if (cmd === 1005) this.log('heartbeat');
      this.answer(session, cmd, record);
    } catch (error) {
      this.log(`closed: ${(error as Error).message}`);
      session.close();
    }
  }

  private remember(message: ReceivedMessage): void {
    this.received.push(message);
    if (this.received.length > MEMORY) this.received.shift();
  }

  private answer(session: Session, cmd: number, record: object): void {
    const answer = this.answers.get(cmd);
    const type = replyTypes.get(cmd);
    const reply = answer ? answer(session, record) : type && defaultReply(type);
    if (reply) session.push(cmd as keyof Replies, reply as never);
    if (cmd === ROLE_LOGIN && session.player) {
      for (const feature of this.features) feature.entered?.(session);
    }
  }
}

function readRequest(frame: Uint8Array): ReceivedMessage {
  const envelope = unframe(frame);
  if (!envelope) throw new Error('a frame whose length does not match');
  const { cmd, data } = readFrom('GameMsg', envelope);
  const type = requestTypes.get(cmd);
  if (!type && !replyTypes.has(cmd)) throw new Error(`unknown command ${cmd}`);
  return { cmd, record: (type && readFrom(type, data ?? new Uint8Array())) || {} };
}
