/*
 * Puts gear on a hero and smelts it through requests, and checks what is worn, what lies in the
 * bag and what the client is told. A piece has two ids: that of its table row, and the `guid` of
 * its own entry, which requests use. `guidOf` gets from one to the other through the bag, so it
 * finds no piece that is worn.
 */
import { expect, it } from 'vitest';
import { gearId } from '#tables/balance/gear';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';

useOwnServer();

const SWORD = 1;
const firstSword = gearId(SWORD, 1, 2);
const rareSword = gearId(SWORD, 1, 5);
const lateSword = gearId(SWORD, 30, 5);

/** Gives the player a piece of gear. Returns the id of its entry in the bag. */
function give(id: string): number {
  bed.game.goods.give(yun.player, [[id, 1]]);
  return guidOf(id)!;
}
const guidOf = (id: string) =>
  bed.game.goods.entries(yun.player).find(({ itemId }) => itemId === id)?.guid;
const wears = () =>
  yun
    .ask(1502, {})
    .equipDto!.map(({ equipId }) => equipId)
    .sort();

it('puts the first gear on a new hero, which increases its strength at once', () => {
  const { strength } = bed.game;
  const before = strength.powerOf(yun.player);
  expect(yun.ask(1501, {}).equipDto).toMatchObject([
    { equipId: firstSword, slot: 1 },
    { equipId: gearId(2, 1, 2), slot: 2 },
  ]);
  expect(yun.told(1016)[0]!.zhanli).toBeGreaterThan(before);
  expect(bed.game.goods.entries(yun.player)).toEqual([]);
  yun.leave();
  yun.login();
  expect(wears()).toHaveLength(2);
});

it('wears the best pieces of the bag, if they are better than the old ones', () => {
  yun.ask(1501, {});
  // The level 30 sword is passed over because of its level, and the piece for slot 2 because it is
  // no stronger than the worn one.
  for (const id of [gearId(SWORD, 1, 4), rareSword, lateSword, gearId(2, 1, 2)]) give(id);
  expect(yun.ask(1501, {}).equipDto).toMatchObject([{ equipId: rareSword }]);
  expect(yun.ask(1501, {})).toEqual({ code: { ok: true } });
});

it('returns the replaced piece to the bag, even if it is full', () => {
  yun.ask(1501, {});
  const guid = give(rareSword);
  bed.game.goods.give(yun.player, [[firstSword, 99]]);
  expect(yun.ask(1500, { guid }).equipDto).toMatchObject({ guid, equipId: rareSword, slot: 1 });
  // The 99 swords and the replaced one make 100.
  expect([guidOf(rareSword), yun.count(firstSword)]).toEqual([undefined, 100]);
});

it.each([
  ['a piece that is not in the bag', () => 1, 1004],
  ['a piece for higher levels', () => give(lateSword), 1000],
])('refuses to wear %s', (_, getGuid, code) => {
  yun.ask(1501, {});
  const before = wears();
  const guid = getGuid();
  expect(yun.ask(1500, { guid }).code).toMatchObject({ ok: false, code });
  expect([yun.told(1016), wears()]).toEqual([[], before]);
});

it('smelts only gear, and ignores pieces that no longer exist', () => {
  const guid = give(rareSword);
  bed.game.goods.give(yun.player, [['10009', 1]]);
  // One piece of gear, one item that isn't gear, and an id without an entry: the 5 that come back
  // are for the sword alone.
  const guidList = [guid, guidOf('10009')!, 1];
  expect(yun.ask(1070, { guidList }).items).toMatchObject([{ itemId: '10002', count: 5 }]);
  expect(yun.ask(1070, { guidList })).toEqual({ code: { ok: true } });
  expect(guidOf('10009')).toBeDefined();
});
