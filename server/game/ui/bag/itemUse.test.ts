/*
 * Checks the use of items through request 1080: refusals, prices, contents, room in the bag and
 * the choice of red gear. Each test starts from play, which joins a hero of a given level and
 * hands over the goods. Results are read from item counts and from message 1081, which lists what
 * an opened box contained.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { gearId, redGearChest } from '#tables/balance/gear';
import type { ItemCount } from '#tables/columns';
import { ServerBed } from '../../../../test/serverBed';

const DIAMOND = '10101';
const COIN = '10201';
const EXPERIENCE = '10301';
const BOX = '10009';
const POTION = '10013';
const KEY = '10015';
const KEY_BOX = '10016';
const VIP_BOX = '10017';
const LEVEL_BOX = '10018';
const DIAMOND_BOX = '10019';

function play(level: number, ...goods: [string, number][]) {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', level);
  bed.game.goods.give(yun.player, goods);
  return { bed, yun };
}

// The columns are the title, the item to use, the goods owned, the number to use and the expected
// refusal code.
it.each<[string, string, [string, number][], number, number]>([
  ['an item that the hero does not have', BOX, [], 1, 1004],
  ['an item that is only material', KEY, [[KEY, 1]], 1, 1004],
  ['zero boxes', BOX, [[BOX, 2]], 0, 1009],
  ['a negative number of boxes', BOX, [[BOX, 2]], -1, 1009],
  ['more boxes than there are', BOX, [[BOX, 2]], 3, 1009],
  ['a box for higher levels', LEVEL_BOX, [[LEVEL_BOX, 1]], 1, 1000],
  ['a box for higher VIP levels', VIP_BOX, [[VIP_BOX, 1]], 1, 1010],
  [
    'a box without its key',
    KEY_BOX,
    [
      [KEY_BOX, 2],
      [KEY, 1],
    ],
    2,
    1005,
  ],
  [
    'a box that costs too much',
    DIAMOND_BOX,
    [
      [DIAMOND_BOX, 1],
      [DIAMOND, 99],
    ],
    1,
    1002,
  ],
])('refuses to use %s, and takes nothing', (_, itemId, goods, count, code) => {
  const game = play(1, ...goods);
  expect(game.yun.ask(1080, { itemId, count }).code).toMatchObject({ ok: false, code });
  // All goods of the case are counted, so a refusal may take neither the boxes nor a part of the
  // price, such as the single key when two are needed.
  expect(goods.map(([id]) => [id, game.yun.count(id)])).toEqual(goods);
});

it('opens several boxes at once for their price, and lists the contents', () => {
  const { yun } = play(20, [BOX, 12], [DIAMOND_BOX, 2], [DIAMOND, 250], [KEY_BOX, 1], [KEY, 3]);
  yun.ask(1080, { itemId: BOX, count: 12 });
  // Twelve boxes are merged into one list: 12 × 8,000 coins are 96,000, 12 × 80 are 960 and 12 × 2
  // are 24.
  expect(yun.told(1081)[0]!.itemDTO).toMatchObject([
    { itemId: COIN, count: 96_000 },
    { count: 960 },
    { count: 24 },
  ]);
  yun.ask(1080, { itemId: DIAMOND_BOX, count: 2 });
  yun.ask(1080, { itemId: KEY_BOX, count: 1 });
  // Two diamond boxes cost 100 each, so 250 diamonds become 50. One key of three is used up.
  expect([BOX, DIAMOND_BOX, DIAMOND, KEY].map((id) => yun.count(id))).toEqual([0, 0, 50, 2]);
});

it('a potion gives its contents without the message that lists the contents of an opened box', () => {
  const { yun } = play(30, [POTION, 2]);
  // The hero may already have experience, so only the difference is compared.
  const before = yun.count(EXPERIENCE);
  yun.ask(1080, { itemId: POTION, count: 1 });
  expect([yun.count(POTION), yun.count(EXPERIENCE) - before, yun.told(1081)]).toEqual([
    1,
    5000,
    [],
  ]);
});

it("opens no box whose contents don't fit into the bag", () => {
  const { bed, yun } = play(1, [BOX, 2]);
  const { goods } = bed.game;
  // Takes the second item of the box's contents, whose bag is then filled.
  const [, [inside]] = goods.getRow(BOX)!.useDrop as [ItemCount, ItemCount];
  const { itemType, maxStack } = goods.getRow(inside)!;
  const stacks = goods.roomIn(yun.player, itemType);
  // Fills every free slot with full stacks, so that not one more piece can be added to an existing
  // stack.
  goods.give(yun.player, [[inside, stacks * maxStack]]);
  expect(yun.ask(1080, { itemId: BOX, count: 1 }).code).toMatchObject({ ok: false, code: 1006 });
  // Two full stacks less make room again for the contents of one box.
  goods.take(yun.player, [[inside, 2 * maxStack]]);
  expect(yun.ask(1080, { itemId: BOX, count: 1 }).code).toEqual({ ok: true });
  // One of two boxes is left, which also shows that the refused attempt used up none.
  expect(yun.count(BOX)).toBe(1);
});

it('a chest of red gear contains pieces that the hero can wear, for the equipment slots with the weakest gear', () => {
  const { yun } = play(42, [redGearChest, 9]);
  yun.ask(1501, {});
  // Six of the nine chests are opened in one request, which must give one piece for each of six
  // different slots.
  yun.ask(1080, { itemId: redGearChest, count: 6 });
  const first = yun
    .told(1081)
    .at(-1)!
    .itemDTO!.map(({ itemId }) => itemId!);
  // The gear is for slots 3 to 8, because a new hero already wears a sword and an outfit in slots 1 and 2.
  expect(first).toEqual([3, 4, 5, 6, 7, 8].map((part) => gearId(part, 42, 6)));
});
