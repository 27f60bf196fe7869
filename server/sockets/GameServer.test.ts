/*
 * Runs a real server on a local port and talks to it through WebSocket clients, with requests
 * framed by hand. The tests cover the path of a message from frame to reply, and the cases in
 * which the server refuses or ends a connection. Each test gets its own server, which is stopped
 * afterwards.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import { readFrom, writeTo } from '#framework/net/PB';
import { Game } from '#server/Game';
import { connection } from '#server/game/boot/connection';
import { login } from '#server/game/boot/login';
import { GameServer } from './GameServer';

let server: GameServer;
let url: string;

beforeEach(async () => {
  // With only these two features, a known command such as 1603 can be left without a handler.
  server = new GameServer(new Game(undefined, [connection, login]), { remembers: true });
  url = `ws://127.0.0.1:${await server.start()}/websocket?host=10.0.0.1:9`;
});
afterEach(() => server.stop());

async function connect(headers = {}): Promise<WebSocket> {
  const socket = new WebSocket(url, { headers });
  // A refused handshake arrives as an 'error' event, whose message contains the HTTP status. The
  // tests that expect '401' rely on this rejection.
  await new Promise((resolve, reject) => socket.once('open', resolve).once('error', reject));
  return socket;
}

/**
 * The length takes a single byte here, so this suits short messages only: a `Uint8Array` would
 * store 256 as 0.
 */
function frame(cmd: number, data: Uint8Array = new Uint8Array()): Uint8Array {
  const envelope = writeTo({ cmd, data }, 'GameMsg')!;
  return new Uint8Array([envelope.length, ...envelope]);
}

const next = (socket: WebSocket): Promise<Uint8Array> =>
  new Promise((resolve) =>
    socket.once('message', (bytes) => resolve(new Uint8Array(bytes as Buffer))),
  );
const closed = (socket: WebSocket) => new Promise((resolve) => socket.once('close', resolve));

it('refuses a request that no feature handles, and logs it', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const socket = await connect();
  socket.send(frame(1603));
  const { cmd, data } = readFrom('GameMsg', await next(socket));
  expect(cmd).toBe(1603);
  expect(readFrom('BuyCommodity_S2C_Msg', data!)).toEqual({ code: { ok: false } });
  expect(warn.mock.calls).toEqual([[expect.stringContaining('1603, BuyCommodity_C2S_Msg')]]);
});

// The cases fail at successive steps of `readRequest`: the length (9 announced, 2 bytes present),
// the lookup of the command, and the decoding of the record.
it.each([
  ['a wrong length', new Uint8Array([9, 8, 1])],
  ['an unknown command', frame(9999)],
  ['a broken record', frame(1301, new Uint8Array([8]))],
])('closes the connection of a client that sends %s, and no other', async (_, bytes) => {
  const [bad, good] = [await connect(), await connect()];
  bad.send(bytes);
  await closed(bad);
  // Sent only after the other connection has closed, so the reply proves that this one survived.
  good.send(frame(1005));
  const { data } = readFrom('GameMsg', await next(good));
  expect(readFrom('LoginHeartbeat_S2C_Msg', data!)).toMatchObject({ interval: 10_000 });
});

it("sends the server's time at the login, and remembers received messages", async () => {
  const socket = await connect();
  const before = Date.now();
  socket.send(frame(1001, writeTo({ serverId: 7 }, 'LoginGetList_C2S_Msg')));
  const { data } = readFrom('GameMsg', await next(socket));
  const { serverInfoDTO } = readFrom('LoginGetList_S2C_Msg', data!);
  const { curTime } = serverInfoDTO!;
  expect(curTime! >= before && curTime! <= Date.now()).toBe(true);
  expect(server.receivedOf(1001)).toEqual([{ serverId: 7 }]);
});

it('can send raw bytes to a client, and tells the client the reason before closing its connection', async () => {
  const socket = await connect();
  const [session] = server.sessions;
  const messages: Uint8Array[] = [];
  // Collects messages with a lasting listener, because two are sent back to back and `next` would
  // catch only one.
  socket.on('message', (bytes) => messages.push(new Uint8Array(bytes as Buffer)));
  session!.sendBytes(new Uint8Array([1, 2, 3]));
  session!.kick(2002);
  await closed(socket);
  expect(messages[0]).toEqual(new Uint8Array([1, 2, 3]));
  const { cmd, data } = readFrom('GameMsg', messages[1]!);
  expect(cmd).toBe(1004);
  expect(readFrom('LoginRoleKicked_S2C_Msg', data!)).toEqual({ code: { ok: false, code: 2002 } });
});

it('closes a connection after 90 seconds without messages', async () => {
  // Sockets need real time to do their work, so only the clock and the intervals are faked.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
  // The server from `beforeEach` set up its check with the real `setInterval`. It has to start
  // again to use the fake one.
  await server.stop();
  url = `ws://127.0.0.1:${await server.start()}/websocket`;
  const [silent, lively] = [await connect(), await connect()];
  vi.advanceTimersByTime(60_000);
  lively.send(frame(1005));
  await next(lively);
  // At 100 seconds, the silent client exceeds the limit of 90, while the lively one was heard 40
  // seconds ago. The check at exactly 90 seconds spares the silent client, since the limit has to
  // be exceeded.
  vi.advanceTimersByTime(40_000);
  await closed(silent);
  expect(server.sessions.size).toBe(1);
  vi.useRealTimers();
});

it('refuses new connections while `refusing` is set', async () => {
  server.refusing = true;
  await expect(connect()).rejects.toThrow('401');
});

// Browsers send the origin 'null' for pages such as sandboxed ones. The last case has no origin at
// all and differs only in its `Host` header.
it.each([
  ['a page of this machine', { origin: 'http://localhost:5173' }, true],
  ['a page from elsewhere', { origin: 'https://example.com' }, false],
  ['a page without an address', { origin: 'null' }, false],
  ['another name for this address', { host: 'example.com:6001' }, false],
])(
  'accepts connections only from web pages of the same machine: %s',
  async (_, headers, isWelcome) => {
    const socket = connect(headers);
    if (isWelcome) await socket;
    else await expect(socket).rejects.toThrow('401');
  },
);

it('closes the connection of a client that reads no messages', async () => {
  const socket = await connect();
  socket.pause();
  const [session] = server.sessions;
  const megabyte = new Uint8Array(1024 * 1024);
  let sent = 0;
  // The loop never yields, so unsent bytes pile up until `sendBytes` finds more than 8 MiB waiting
  // and cuts the connection. The bound of 20 leaves room for what the operating system buffers;
  // 100 ends the loop if nothing is cut.
  while (session!.isOpen && sent < 100) {
    session!.sendBytes(megabyte);
    sent++;
  }
  expect(sent).toBeLessThan(20);
});
