/*
 * Plays through the daily races of the opening week and the weekly race that follows, using client
 * messages and developer commands. The tests move the player from day to day and compare the
 * answers before and after. Most progress comes from spend, which takes material directly from the
 * player's goods.
 */
import { expect, it } from 'vitest';
import { bed, useOwnServer, yun } from '../../../test/ownServer';
import { refused } from '../../../test/serverBed';

const STONE = '10002';

useOwnServer();

/**
 * Messages are cleared after the item is added and before it is taken, so told shows only what the
 * spending caused.
 */
const spend = (count: number) => {
  yun.item(STONE, count);
  yun.received.length = 0;
  bed.game.goods.take(yun.player, [[STONE, count]]);
};

it("spending material counts for a race's ranking and targets, whose rewards can be claimed only on the same day", () => {
  const [first] = yun.ask(2535, { type: 1 }).info!;
  // Stops one short of the first goal, where no message may come. The next single unit reaches it.
  spend(first!.conditions! - 1);
  expect(yun.told(2537)).toEqual([]);
  spend(1);
  expect([yun.told(2537), yun.ask(2531, {}).rewardTypes]).toEqual([[{ type: 1 }], [1]]);
  expect(yun.ask(2536, { id: first!.id! })).toMatchObject({ id: first!.id, state: 2, type: 1 });
  expect(yun.ask(2531, {}).rewardTypes).toBeUndefined();
  spend(10 * yun.ask(2533, { type: 1 }).conditions!);
  expect(yun.ask(2533, { type: 1 })).toMatchObject({
    myRank: 1,
    info: [{ roleName: '云起' }, {}, {}, {}, {}],
  });
  expect(yun.ask(2535, { type: 2 })).toBeUndefined();

  yun.type('@ day 2');
  yun.login();
  expect(yun.ask(2536, { id: first!.id! + 1 }).code).toEqual(refused(8302));
  // After the change of day all targets of the first race have state 2, although only one was
  // claimed by request. The next race starts with state 0 everywhere.
  expect(yun.ask(2535, { type: 1 }).info!.every(({ state }) => state === 2)).toBe(true);
  expect(yun.ask(2535, { type: 2 }).info!.every(({ state }) => state === 0)).toBe(true);
  expect(yun.ask(2532, {}).info!.map(({ roleName }) => roleName)).toEqual([
    '云起',
    ...Array(6).fill(undefined),
  ]);
});

it('replaces the races of the opening week with a weekly race', () => {
  expect(yun.ask(2911, {})).toBeUndefined();
  yun.type('@ day 8');
  yun.login();
  expect([yun.ask(2531, {}).activityInfos, yun.ask(2911, {}).activityInfos]).toMatchObject([
    undefined,
    [{ key: '1' }, { key: '2' }, { key: '3' }],
  ]);
  yun.item('10101', 1000);
  const [gift] = yun.ask(2916, {}).items!;
  // The first purchase raises the count to 1 and the second is refused, so this offer has a limit
  // of one.
  const buy = () => yun.ask(2917, { id: gift!.id! });
  expect([buy().curCount, buy().code]).toEqual([1, refused(8403)]);
});

it('tells a client that the weekly race is over only if the client may still believe that the race is running', () => {
  const isTold = (day: number) => {
    yun.type(`@ day ${day}`);
    yun.login();
    return yun.ask(2911, {}) !== undefined;
  };
  // Day 14 is asked for twice: the first request still gets an answer, the second gets none.
  expect([11, 14, 14].map(isTold)).toEqual([true, true, false]);
  expect([yun.ask(2913, {}), yun.ask(2916, {})]).toEqual([{ bg: '' }, { bg: '' }]);
});
