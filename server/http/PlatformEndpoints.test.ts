/*
 * Runs PlatformEndpoints behind a real HTTP server and sends it requests with fetch. A small fixed
 * world stands in for the game: one server, one account that has played and one order that can be
 * placed and paid. The tests share the server, which starts before the first of them and closes
 * after the last.
 */
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { faults } from '#engine/faults';
import { PlatformEndpoints } from './PlatformEndpoints';

let server: Server;
let origin: string;

beforeAll(async () => {
  const endpoints = new PlatformEndpoints({
    lastWorldIds: (openId) => (openId === 'open-ann' ? [1] : []),
    gameServers: () => [{ id: 1, name: '一区', ip: 'localhost', port: 7000 }],
    // Only player 7 can order, and only goods 1001. Other orders give undefined, which the client
    // sees as errcode 1.
    placeOrder: (uid, goodsId) =>
      uid === 7 && goodsId === '1001' ? { id: '7-1', name: '60元宝', rmb: 6 } : undefined,
    confirmPayment: (id) => id === '7-1',
  });
  server = createServer((request, response) => {
    // handle returns false for addresses that are not its own, so a 404 here means that it left
    // the request alone.
    if (!endpoints.handle(request, response)) response.writeHead(404).end();
  });
  // Port 0 lets the system choose a free port. The port is known only once the server listens, so
  // origin is set after this wait.
  await new Promise<void>((listening) => server.listen(0, listening));
  origin = `http://localhost:${(server.address() as AddressInfo).port}`;
});

afterAll(() => server.close());

it.each([
  ['open-ann', { lastWorldIds: [1], newPlayer: 0 }],
  ['open-bob', { lastWorldIds: [], newPlayer: 1 }],
])(
  'tells the account %s which game servers there are, and on which of them it has played',
  async (openId, player) => {
    const response = await fetch(`${origin}/vdkogate/common/login.aspx?pid=7103&openId=${openId}`);
    expect(await response.json()).toMatchObject({
      ...player,
      servers: [{ data: [{ id: 1, ip: 'localhost', port: 7000, isHidden: 0 }] }],
    });
  },
);

it('creates an order with the data that the app shows, and confirms its payment', async () => {
  // The text starts with the action and may carry further parameters, such as "paid&orderId=7-1".
  const ask = async (action: string) =>
    (await fetch(`${origin}/webapp/index.php?c=Pay&a=${action}`)).json();
  const { prepayId } = await ask('preOrder&uid=7&produce=1001');
  // prepayId is itself JSON text inside the JSON answer, so it is parsed a second time.
  expect(JSON.parse(prepayId)).toEqual({ orderId: '7-1', name: '60元宝', rmb: 6 });
  expect(await ask('preOrder&uid=7&produce=9')).toMatchObject({ errcode: 1 });
  expect(await ask('paid&orderId=7-1')).toEqual({ errcode: 0 });
  expect(await ask('paid&orderId=7-2')).toMatchObject({ errcode: 1 });
});

it("leaves requests for other addresses to the web page's server", async () => {
  expect((await fetch(`${origin}/index.html`)).status).toBe(404);
});

it('when a request causes an error, reports the error and closes the connection', async () => {
  // The empty replacement records the call and keeps the expected error out of the real report.
  const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
  // A single brace is not valid JSON, so parsing it throws the SyntaxError expected below. The
  // response is then destroyed, which makes fetch reject.
  const request = fetch(`${origin}/api/games/rank/update`, { method: 'POST', body: '{' });
  await expect(request).rejects.toThrow();
  expect(report).toHaveBeenCalledExactlyOnceWith(expect.any(SyntaxError));
});

// Headers are functions because the table is built before beforeAll sets origin. The first case
// shows that a local origin is accepted even when sec-fetch-site says cross-site; without an
// origin, sec-fetch-site decides.
it.each<[number, string, () => Record<string, string>]>([
  [200, 'a script on a page of this machine', () => ({ origin, 'sec-fetch-site': 'cross-site' })],
  [403, 'a script on a foreign page', () => ({ origin: 'https://example.com' })],
  [200, 'an image on a page of this machine', () => ({ 'sec-fetch-site': 'same-site' })],
  [403, 'an image on a foreign page', () => ({ 'sec-fetch-site': 'cross-site' })],
])('answers with status %i to a payment request from %s', async (status, _, headers) => {
  const address = `${origin}/webapp/index.php?c=Pay&a=paid&orderId=7-1`;
  expect((await fetch(address, { headers: headers() })).status).toBe(status);
});

it('refuses requests that are too long', async () => {
  // Three MiB are well above the limit of one MiB, so reading stops before the end of the body.
  const body = new Uint8Array(3 * 1024 * 1024);
  const request = fetch(`${origin}/api/gift/list`, { method: 'POST', body });
  // A client that is still sending may see a closed connection instead of the status.
  expect(await request.then(({ status }) => status).catch(() => 413)).toBe(413);
});
