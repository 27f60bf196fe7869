import { beforeEach, expect, it } from 'vitest';
import { getMostChests } from '#tables/dungeon/palaceSettings';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused } from '../../../../test/serverBed';

const TICKET = '10031';
const CHEST = '10032';
const HALF_AN_HOUR = 30 * 60_000;

useOwnServer(60);
beforeEach(() => {
  bed.game.goods.give(yun.player, [[TICKET, 1]]);
});

const isOnField = () => bed.game.maps.isOnField(yun.player);

it('opens the palace for a ticket, with bosses that respawn and drop chests', () => {
  const endTime = bed.time + HALF_AN_HOUR;
  expect(yun.ask(1571, {})).toMatchObject({ code: { ok: true }, endTime, bossNum: 0 });
  expect(yun.count(TICKET)).toBe(0);
  yun.type('@ win');
  expect(yun.told(1572)).toMatchObject([{ bossNum: 1 }]);
  bed.pass(13_000);
  yun.type('@ win');
  expect(yun.told(1572)).toMatchObject([{ bossNum: 2 }]);
  expect(yun.ask(1575, {}).itemDTO).toEqual([{ itemId: CHEST, count: 2 }]);
  expect(yun.ask(1574, {}).itemDTO).toMatchObject([{ itemId: CHEST, count: 2 }]);
  expect(yun.count(CHEST)).toBe(2);
  expect(yun.ask(1574, {}).code).toMatchObject(refused(2603));
  yun.ask(1573, {});
  expect([isOnField(), yun.count(CHEST)]).toEqual([true, 2]);
  expect(yun.ask(1571, {}).code).toMatchObject(refused(1005));
});

it('limits the number of chests per visit to the palace', () => {
  yun.ask(1571, {});
  for (let boss = 0; boss < getMostChests() + 2; boss++) {
    yun.type('@ win');
    bed.pass(13_000, 1000);
  }
  expect(yun.ask(1574, {}).itemDTO).toMatchObject([{ itemId: CHEST, count: getMostChests() }]);
});

it('leads heroes to different palaces, depending on how many breakthroughs (promotions) they have made', () => {
  yun.player.stored.rebirth = 2;
  yun.ask(1571, {});
  const palace = Object.values(bed.game.tables.Palace).find((row) => row!.rebirth === 2);
  expect(bed.game.maps.mapOf(yun.player)).toBe(palace!.mapId);
});

it('lets a player with a lost connection return to the palace for free, or mails the loot', () => {
  const { endTime } = yun.ask(1571, {});
  yun.type('@ win');
  yun.leave();
  yun.login();
  expect(yun.ask(1570, {})).toEqual({ endTime: 1 });
  expect(yun.ask(1571, {})).toMatchObject({ endTime, bossNum: 1 });
  yun.type('@ win');
  yun.leave();
  bed.pass(HALF_AN_HOUR, 60_000);
  yun.login();
  // If the visit ends while the player is fighting elsewhere, the loot comes by mail.
  yun.ask(1902, { id: 1 });
  bed.pass(1000);
  expect(yun.told(1570)).toEqual([{ endTime: 0 }]);
  expect([isOnField(), yun.count(CHEST)]).toEqual([false, 0]);
  const [mail] = yun.ask(1701, {}).mailDTO!;
  expect(mail!.itemDTO).toEqual([{ itemId: CHEST, count: 2 }]);
});
