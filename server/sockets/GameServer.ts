import { createServer, type IncomingMessage, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { type WebSocket, WebSocketServer } from 'ws';
import { unframe } from '#framework/net/frames';
import { readFrom } from '#framework/net/PB';
import type { Game } from '#server/Game';
import { isFromHere } from '#server/http/isFromHere';
import { replyTypes, requestTypes } from './commands';
import { Session } from './Session';

export interface ReceivedMessage {
  cmd: number;
  record: object;
}

export interface ServerOptions {
  /** Whether to accept connections from other machines. */
  isPublic?: boolean;
  /** Whether to keep all received messages, for tests. */
  remembers?: boolean;
}

/** Maximum size of a request in bytes. */
const MAX_FRAME_BYTES = 64 * 1024;
/**
 * Time without a message after which a connection counts as lost. Clients send a heartbeat every ten seconds, or once a
 * minute while their page is hidden.
 */
const MAX_SILENCE_MS = 90_000;
const CHECK_MS = 10_000;

/** Accepts the connections of clients, and passes their messages to the game. */
export class GameServer {
  readonly sessions = new Set<Session>();
  readonly received: ReceivedMessage[] = [];
  /** Whether to refuse new connections. */
  refusing = false;
  log: (line: string) => void = () => {};
  private http: Server | undefined;
  private sockets: WebSocketServer | undefined;
  private listening: NodeJS.Timeout | undefined;

  constructor(
    readonly game: Game,
    private readonly options: ServerOptions = {},
  ) {}

  /** Starts listening, by default on a free port. Returns the port. */
  async start(port = 0): Promise<number> {
    const http = createServer((_, response) => response.writeHead(426).end());
    await new Promise<void>((resolve, reject) => {
      const host = this.options.isPublic ? undefined : '127.0.0.1';
      http.once('error', reject).listen({ port, host }, resolve);
    });
    this.http = http;
    this.sockets = new WebSocketServer({
      server: http,
      path: '/websocket',
      maxPayload: MAX_FRAME_BYTES,
      verifyClient: ({ req }: { req: IncomingMessage }) => !this.refusing && isFromHere(req),
    });
    this.sockets.on('connection', (socket, request) =>
      this.welcome(socket, request.socket.remoteAddress),
    );
    this.listening = setInterval(() => this.dropSilent(), CHECK_MS).unref();
    this.game.start();
    return (http.address() as AddressInfo).port;
  }

  async stop(): Promise<void> {
    clearInterval(this.listening);
    this.dropAll();
    for (const session of this.sessions) this.part(session);
    this.game.stop();
    this.sockets?.close();
    await new Promise((resolve) => (this.http ? this.http.close(resolve) : resolve(undefined)));
  }

  /** Drops all connections without a closing message, as a failing network would. */
  dropAll(): void {
    for (const socket of this.sockets?.clients ?? []) socket.terminate();
  }

  /** Drops clients that have sent nothing for too long. Not every lost connection is reported. */
  private dropSilent(): void {
    const now = Date.now();
    for (const session of this.sessions) {
      if (now - session.lastHeard > MAX_SILENCE_MS) session.cut();
    }
  }

  receivedOf(cmd: number): object[] {
    return this.received.filter((message) => message.cmd === cmd).map(({ record }) => record);
  }

  /** Creates the session of a client that has connected. */
  welcome(socket: WebSocket, from = 'this process'): void {
    const session = new Session(socket);
    this.sessions.add(session);
    this.log(`connected from ${from}`);
    socket.on('message', (frame) => this.handle(session, new Uint8Array(frame as Buffer)));
    socket.on('error', () => socket.terminate());
    socket.on('close', () => this.part(session));
  }

  private part(session: Session): void {
    if (!this.sessions.delete(session)) return;
    this.game.leave(session);
    this.log('disconnected');
  }

  /** Handles a message. Invalid data closes the connection of that client only. */
  private handle(session: Session, frame: Uint8Array): void {
    session.lastHeard = Date.now();
    try {
      const { cmd, record } = readRequest(frame);
      Session.watch?.(session, 'received', cmd, requestTypes.get(cmd) ?? '', record);
      if (this.options.remembers) this.received.push({ cmd, record });
      this.game.answer(session, cmd, record);
    } catch (error) {
      this.log(`closed: ${(error as Error).message}`);
      session.close();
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
