/*
 * Checks how one request merges gems and sets them into a sword, by comparing the levels in the
 * gear and in the bag afterwards. Gems are written as pairs of level and count, and the helpers
 * turn item ids back into levels. Further tests cover the merging of the bag alone, refusals and
 * slots that open later.
 */
import { beforeEach, expect, it } from 'vitest';
import { gemId } from '#tables/balance/gems';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';

const SWORD = 1;
const BOOTS = 4;
const BAG = 100;

useOwnServer();
beforeEach(() => {
  yun.ask(1501, {});
});

const give = (...gems: [level: number, count: number][]) => {
  for (const [level, count] of gems) yun.item(gemId(SWORD, level), count);
};
/**
 * The last two digits of a gem's id are its level.
 */
const levelOf = (id: string) => Number(id.slice(-2));
const improve = () =>
  yun.ask(2462, { part: SWORD }).item!.itemDTO!.map(({ itemId }) => levelOf(itemId));
const inBag = () =>
  bed.game.goods
    .entries(yun.player, 3)
    .map(({ itemId, count }) => [levelOf(itemId!), count])
    .sort(([one], [other]) => one! - other!);

// In the third case, two gems of level 2 fill the slots. The six of level 1 then become two of
// level 2, which merge with one in the gear to level 3.
it.each<[string, [number, number][], number[], number[][]]>([
  [
    'the best gems go into the open slots',
    [
      [1, 2],
      [3, 1],
    ],
    [3, 1],
    [[1, 1]],
  ],
  ['three equal gems become one, including one in the gear', [[2, 4]], [3, 2], []],
  [
    'lower gems are merged first',
    [
      [1, 6],
      [2, 2],
    ],
    [3, 2],
    [],
  ],
  ['gems of the highest level are not merged', [[8, 5]], [8, 8], [[8, 3]]],
])('merges gems and sets the best ones into the gear with one tap: %s', (_, gems, set, left) => {
  give(...gems);
  const before = yun.power;
  expect(improve()).toEqual(set);
  expect(inBag()).toEqual(left);
  expect(yun.told(1016)[0]!.zhanli).toBeGreaterThan(before);
  expect(improve()).toEqual(set);
});

it('replaces worse gems, and returns them to the bag', () => {
  give([1, 2]);
  improve();
  give([4, 1]);
  expect([improve(), inBag()]).toEqual([[4, 1], [[1, 1]]]);
  yun.leave();
  yun.login();
  expect(yun.ask(2461, {}).list).toHaveLength(8);
});

it('unlocks an additional slot for gems from a certain VIP level on', () => {
  yun.player.role.vipLevel = 3;
  // Nine gems are more than the slots can hold, so the length of the result shows how many slots
  // are open.
  give([8, 9]);
  expect(improve()).toEqual([8, 8, 8]);
});

it('merges the gems in the bag, or reports that nothing can be merged', () => {
  // Nine gems of level 1 become three of level 2. With the one already there that makes four, of
  // which three become one of level 3.
  give([1, 9], [2, 1], [8, 3]);
  expect(yun.ask(2462, { part: BAG })).toEqual({ code: { ok: true } });
  expect(inBag()).toEqual([
    [2, 1],
    [3, 1],
    [8, 3],
  ]);
  expect(yun.ask(2462, { part: BAG }).code).toMatchObject({ code: 4001 });
  expect(yun.ask(2462, { part: BOOTS }).code).toMatchObject({ code: 4201 });
});

it('a developer command raises all gems in the gear to the highest level', () => {
  // Fills all four gem slots, even those that the hero hasn't unlocked, and 99 is limited to level
  // 8.
  yun.type('@ raise gem 99');
  expect(improve()).toEqual([8, 8, 8, 8]);
});
