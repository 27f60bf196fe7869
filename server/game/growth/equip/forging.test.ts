/*
 * Drives strengthening and stars through whole requests to a test server, and checks the replies,
 * the stones left in the bag and the hero's power together. Several tests hand out a calculated
 * number of stones, so that the remainder proves both the price and the number of steps. Developer
 * commands bring slots to high levels where paying for each step would be tedious.
 */
import { beforeEach, expect, it } from 'vitest';
import { growthLines, starPrice } from '#tables/balance/growth';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';

const [ORE, STAR_STONE, PERFECT_STONE] = ['10002', '12001', '12002'];
const [NORMAL, PERFECT] = [1, 2];
const { price } = growthLines.strengthen;
const PARTS = 8;

useOwnServer();
beforeEach(() => {
  yun.ask(1501, {});
});

const parts = () => yun.ask(1502, {}).strongDto!;

it('strengthens an equipment slot for its price, even an empty slot, and sends the new bag before the reply', () => {
  // The 4 extra ores must still be there afterwards, which shows that exactly price(1) was taken.
  yun.item(ORE, price(1) + 4);
  const before = yun.power;
  expect(yun.ask(1503, { soltId: 3 })).toMatchObject({ soltId: 3, level: 1, strongLevel: 0 });
  expect(yun.received.map(({ cmd }) => cmd)).toEqual([1061, 1503, 1013, 1304, 1016]);
  expect([yun.count(ORE), yun.power > before]).toEqual([4, true]);
  // A new login shows that the levels outlast the connection. Slot 3 is at index 2, and its 0
  // stars are listed too.
  yun.leave();
  yun.login();
  expect(parts()).toHaveLength(8);
  expect(parts()[2]).toEqual({ slot: 3, level: 1, star: 0 });
});

it('strengthens the weakest equipment slots first, until the stones are used up', () => {
  // Eight slots times five levels make 40 steps. The rest pays for two steps to level 6 and leaves
  // 3 ores, too few for a third.
  const toFive = [1, 2, 3, 4, 5].reduce((sum, level) => sum + PARTS * price(level), 0);
  yun.item(ORE, toFive + 2 * price(6) + 3);
  const { strongDto, strongLevel } = yun.ask(1504, {});
  expect(strongDto!.map(({ level }) => level)).toEqual([6, 6, 5, 5, 5, 5, 5, 5]);
  expect([strongLevel, yun.count(ORE)]).toEqual([5, 3]);
  expect(yun.told(1061)).toHaveLength(1);
  expect(yun.ask(1504, {}).code).toMatchObject({ ok: false, code: 1005 });
});

it('an attempt to add a star to gear costs stones even if it fails, but never fails with a perfect stone', () => {
  yun.type('@ raise star 21');
  yun.item(STAR_STONE, starPrice(22));
  yun.item(PERFECT_STONE, starPrice(22));
  const attack = () => bed.game.strength.of(yun.player).atk;
  const before = attack();
  // A draw of 0.99 makes the normal attempt fail. The perfect one succeeds under the same draw,
  // because it doesn't depend on chance.
  bed.chance = 0.99;
  const failed = yun.ask(1505, { slot: 1, type: NORMAL });
  expect(failed).toMatchObject({ code: { ok: true }, isSuccess: 0, star: 21 });
  expect([yun.count(STAR_STONE), attack()]).toEqual([0, before]);
  const perfect = yun.ask(1505, { slot: 1, type: PERFECT });
  expect(perfect).toMatchObject({ isSuccess: 1, star: 22, starLevel: 21 });
  expect(attack()).toBeGreaterThan(before);
});

it('makes the hero stronger with each star, even with weak gear', () => {
  yun.item(STAR_STONE, 100);
  for (const { slot } of yun.ask(1502, {}).equipDto!) {
    for (const star of [1, 2, 3]) {
      const before = yun.power;
      expect(yun.ask(1505, { slot: slot!, type: NORMAL }).star).toBe(star);
      expect(yun.power).toBeGreaterThan(before);
    }
  }
});

it('repeats attempts to add stars to gear until the stones are used up', () => {
  // Pays for eight first stars and two second ones, so slots 1 and 2 end at 2 stars only if all
  // ten attempts succeed.
  yun.item(STAR_STONE, PARTS * starPrice(1) + 2 * starPrice(2));
  const { strongDto } = yun.ask(1506, {});
  expect(strongDto!.map(({ level, star }) => [level, star]).slice(0, 3)).toEqual([
    [2, 2],
    [2, 2],
    [1, 1],
  ]);
});

it.each([
  ['an unknown slot', 1503, { soltId: 9 }, 1012],
  ['a slot at the highest level', 1503, { soltId: 1 }, 4202],
  ['all slots at the highest level', 1504, {}, 4202],
  ['an unknown kind of attempt', 1505, { slot: 1, type: 3 }, 1012],
  ['a slot with all stars', 1505, { slot: 1, type: NORMAL }, 4203],
] as const)('refuses to improve gear, and takes no stones: %s', (_, cmd, request, code) => {
  for (const id of [ORE, STAR_STONE]) yun.item(id, 50);
  // 999 is far above the tables, and the command limits it to the last row of each slot.
  yun.type('@ raise strengthen 999');
  yun.type('@ raise star 999');
  expect((yun.ask(cmd, request as never) as any).code).toMatchObject({ ok: false, code });
  expect([yun.count(ORE), yun.count(STAR_STONE)]).toEqual([50, 50]);
});
