/*
 * Checks giving, paying, overflow and id assignment on a running test server. The first three
 * tests change the possessions of `yun` through `goods`, then compare stored counts or the
 * numbered messages that its client received. The last one restarts a server from an older store.
 */
import { beforeEach, expect, it } from 'vitest';
import { bed, useOwnServer, yun } from '../../test/ownServer';
import { ServerBed } from '../../test/serverBed';

const COIN = '10201';
const DIAMOND = '10101';
const CONTRIBUTION = '10401';
const ORE = '10002';
const SWORD = '20101';

useOwnServer(1, []);
beforeEach(() => {
  // The first test compares the whole list of messages, so earlier ones must be gone.
  yun.received.length = 0;
});

it('sends one message per kind of change in the bag, and stacks items that allow it', () => {
  const { goods } = bed.game;
  goods.give(yun.player, [
    [ORE, 5],
    [COIN, 20],
    [SWORD, 2],
    [ORE, 1],
  ]);
  const [{ itemDtos }] = yun.told(1060) as [any];
  expect(itemDtos).toMatchObject([{ itemId: ORE, count: 6 }, { itemId: SWORD }, { itemId: SWORD }]);
  goods.give(yun.player, [[ORE, 4]], { isPickUp: true });
  expect(yun.told(1061)).toMatchObject([{ dtos: [{ guid: itemDtos[0].guid, count: 10 }] }]);
  // Both ore entries are summed to 6 before they reach the bag, so the first call sends 1060 and
  // 1014 but no 1061.
  expect(yun.received.map(({ cmd }) => cmd)).toEqual([1060, 1014, 1061]);
});

it('takes a price completely or not at all, and names what is missing', () => {
  const { goods } = bed.game;
  const { player } = yun;
  goods.give(player, [
    [ORE, 5],
    [COIN, 20],
  ]);
  // Repeated entries are added up first: 3 + 3 ore exceeds the 5 in the bag, although each entry
  // alone would pass. A negative price is refused, because taking -5 coins would add 5.
  for (const [cost, code] of [
    [
      [
        [ORE, 1],
        [COIN, 21],
      ],
      1001,
    ],
    [
      [
        [COIN, 1],
        [DIAMOND, 1],
      ],
      1002,
    ],
    [
      [
        [ORE, 3],
        [ORE, 3],
      ],
      1005,
    ],
    [
      [
        [COIN, 1],
        [CONTRIBUTION, 1],
      ],
      2502,
    ],
    [[[COIN, -5]], 1001],
  ] as const) {
    expect(() => goods.take(player, cost)).toThrow(`refused: ${code}`);
  }
  expect([goods.count(player, ORE), goods.count(player, COIN)]).toEqual([5, 20]);
  goods.take(player, [
    [ORE, 5],
    [COIN, 5],
  ]);
  expect([goods.count(player, ORE), goods.count(player, COIN)]).toEqual([0, 15]);
});

it('mails items without room in the bag, and gives items to offline players', () => {
  const { goods } = bed.game;
  const left: unknown[] = [];
  goods.overflow = (_, things) => left.push(...things);
  yun.leave();
  goods.give(yun.player, [[SWORD, 103]]);
  expect([goods.count(yun.player, SWORD), left]).toEqual([100, [[SWORD, 3]]]);
  // `keep` ignores the limit, so the 101st sword enters a bag of 100 cells and leaves -1 free.
  goods.give(yun.player, [[SWORD, 1]], { whenFull: 'keep' });
  expect(goods.roomIn(yun.player, 2)).toBe(-1);
});

it('never reuses an item id, even after a crash before saving', () => {
  const saved = structuredClone(bed.game.store);
  const guidOf = (one: ServerBed): number => {
    const player = one.join('青').player;
    one.game.goods.give(player, [[SWORD, 1]]);
    return one.game.goods.entries(player)[0]!.guid!;
  };
  const before = guidOf(bed);
  // Putting the saved values back undoes the id counter, as a crash would. The new server skips
  // 1000 ids: after a saved 1000 it continues at 2001, not 1001.
  expect(guidOf(new ServerBed([], Object.assign(bed.game.store, saved)))).not.toBe(before);
});
