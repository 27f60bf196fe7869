/*
 * Checks how heroes enter maps, see each other, fight and pick up loot, mostly through real
 * connections to a server that is started anew for each test. Clients send numbered commands and
 * wait for numbered messages, so the tests depend on the order in which the server sends them. The
 * last test drives the game directly through `ServerBed` and moves time on itself.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createGame, features } from '#server/features';
import { GameServer } from '#server/sockets/GameServer';
import { heroAt, monsterAt } from '#tables/balance/curve';
import { GameClient } from '../../test/GameClient';
import { ServerBed } from '../../test/serverBed';

let server: GameServer;
let port: number;

beforeEach(async () => {
  // With 0.5, every attack hits.
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  server = new GameServer(createGame(undefined, []));
  port = await server.start();
});
afterEach(async () => {
  await server.stop();
  vi.restoreAllMocks();
});

async function enter(name: string): Promise<{ client: GameClient; id: number }> {
  const client = await GameClient.connect(port);
  return { client, id: await client.login(name) };
}

it('puts a new hero on the first field and sends its state', async () => {
  const { client, id } = await enter('Yun');
  // A new role has no stored map, so `toField` falls back to `FIRST_MAP` and puts the hero on that
  // map's birth point.
  expect(await client.next(1201)).toMatchObject({ mapId: 1001, line: 1, x: 7, y: 20, mapType: 1 });
  const { playerDTOs } = await client.next(1101);
  const { hp } = heroAt(1);
  expect(playerDTOs).toMatchObject([{ id, curHp: hp, maxHp: hp, pos: { x: 7, y: 20 } }]);
  expect((await client.next(1102)).monsterDTOs).toHaveLength(25);
  expect((await client.next(1013)).dto).toMatchObject({ maxHp: hp });
  expect(await client.next(1014)).toMatchObject({ coin: 1000, diamond: 100 });
});

it('returns the hero to its last field after a login', async () => {
  const { client } = await enter('Yun');
  client.send(1356, { text: '@ stage 11' });
  // The reply to this second request shows that the server has handled the command before the
  // connection closes.
  client.send(1005, {});
  await client.next(1005);
  client.close();
  const { client: again } = await enter('Yun');
  expect((await again.next(1201)).mapId).toBe(1002);
});

it('shows heroes on the same field to each other', async () => {
  const yun = await enter('Yun');
  // Yun's own 1101 precedes 1014. Waiting for 1014 moves past it, so that the next 1101 is the one
  // about Qing.
  await yun.client.next(1014);
  const qing = await enter('Qing');
  expect((await yun.client.next(1101)).playerDTOs).toMatchObject([{ id: qing.id, name: 'Qing' }]);
  expect((await qing.client.next(1101)).playerDTOs).toHaveLength(2);
  qing.client.send(1356, { text: '@ stage 11' });
  expect((await yun.client.next(1131)).playerIds).toEqual([qing.id]);
  // This stage is on another field than Qing's, so the list that Yun gets holds only her own hero.
  yun.client.send(1356, { text: '@ stage 21' });
  expect((await yun.client.next(1101)).playerDTOs).toMatchObject([{ id: yun.id }]);
});

it("handles a hero's cast and its hit, after which the monster attacks by itself", async () => {
  const { client, id } = await enter('Yun');
  const { monsterDTOs } = await client.next(1102);
  const { x, y, id: monster } = monsterDTOs![0]!;
  client.send(1203, { id, x: x + 1, y });
  client.send(1301, { attackerId: id, skillType: '1001', targetId: monster });
  expect((await client.next(1301)).code).toEqual({ ok: true });
  client.send(1302, { attackerId: id, skillType: '1001', targetIds: [monster] });
  const { hp: maxHp, def } = monsterAt(1);
  const curHp = maxHp - (heroAt(1).atk - def);
  expect((await client.next(1304)).dto).toEqual({ guid: monster, curHp, maxHp });
  // The client has sent no further cast, so this one comes from the monster's own turn as the
  // server's clock runs.
  expect(await client.next(1301)).toMatchObject({ attackerId: monster, targetId: id });
});

it('gives the hero the dropped items that the client picks up, including experience that may raise the level', () => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 2);
  const { id, role } = yun.player;
  role.exp = bed.game.tables.Role['12']!.exp - 1;
  const { x, y, id: monster } = yun.told(1102)[0]!.monsterDTOs![0]!;
  yun.ask(1203, { id, x: x + 1, y });
  const hero = { attackerId: id, skillType: '1001' };
  while (!yun.told(1104).length) {
    yun.ask(1301, { ...hero, targetId: monster });
    yun.ask(1302, { ...hero, targetIds: [monster] });
    bed.pass(1000);
  }
  const drops = yun.told(1104)[0]!.goodsDTOs!;
  const guids = drops.map(({ guid }) => guid);
  expect(yun.ask(1206, { guids: [...guids, 77] })).toEqual({ code: { ok: true }, guids });
  // The order counts: `Maps` delivers the pick-up first and gives the goods afterwards. Experience
  // (1011) and the new level (1012) then precede the hero's refreshed attributes (1013) and health
  // (1304).
  const news = [1206, 1014, 1011, 1012, 1013, 1304, 1016, 1300];
  expect(yun.received.map(({ cmd }) => cmd).filter((cmd) => news.includes(cmd))).toEqual(news);
  // If level 2 needs N, the hero had N - 1. Adding the count and paying N leaves count - 1 at
  // level 3.
  expect(yun.told(1011)).toEqual([{ exp: drops[0]!.count - 1, level: 3, isPickUp: true }]);
  expect(yun.told(1300)[0]!.skillDTO).toHaveLength(2);
  expect(bed.game.actionCounter.count(yun.player, 'killed')).toBe(1);
  yun.received.length = 0;
  expect(yun.ask(1206, { guids }).guids).toBeUndefined();
});
