/*
 * Plays a day of daily goals as one player, through the same messages that a client sends. The
 * tests follow points from handed-in goals to the reward boxes, then check the counting of
 * actions, the reset on a new day and the doubling by a card.
 */
import { expect, it } from 'vitest';
import { DAY, HOUR } from '#server/rules/Clock';
import { Currency } from '#tables/items/Currency';
import { PayType } from '#tables/shop/PayType';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';

useOwnServer(10);

const LOGIN = 1;
const KILL = 2;
const claim = (rewardId: number) => yun.ask(1924, { rewardId }).code!;

it('gives points for each finished daily goal once, and opens each reward box once for enough points', () => {
  expect(yun.ask(1922, { taskId: KILL }).code!.code).toBe(2703);
  expect(yun.ask(1922, { taskId: LOGIN })).toMatchObject({ taskId: LOGIN, state: 3, activity: 10 });
  expect(yun.ask(1922, { taskId: LOGIN }).code!.code).toBe(2703);
  expect(claim(1).code).toBe(2701);
  yun.item(Currency.ACTIVITY, 20);
  // The 10 points of the login goal and the 20 given here make 30, enough for box 1, which was
  // refused at 10.
  expect(yun.told(1931)).toEqual([{ activity: 30 }]);
  expect(claim(1).ok).toBe(true);
  // An opened box has a code of its own, while an unknown box is refused like one that needs more
  // points.
  expect([claim(1).code, claim(2).code, claim(9).code]).toEqual([2702, 2701, 2701]);
});

it("counts today's actions for daily goals, and notifies the client", () => {
  bed.game.actionCounter.report(yun.player, 'killed', 1, 70);
  bed.pass(1000);
  expect(yun.told(1923).flatMap(({ taskList }) => taskList)).toContainEqual({
    key: KILL,
    state: 2,
    value: 50,
  });
  yun.ask(1922, { taskId: KILL });
  bed.pass(DAY, HOUR);
  const { activity, taskList } = yun.ask(1921, {});
  // The login goal is done again without a new login, because the hero stayed connected into the
  // new day.
  expect([activity, taskList!.slice(0, 2)]).toEqual([
    0,
    [
      { key: LOGIN, state: 2, value: 1 },
      { key: KILL, state: 1, value: 0 },
    ],
  ]);
});

it('owners of the privilege card for 30 yuan get double contents from the boxes for daily goals', () => {
  const diamonds = () => yun.player.stored.diamond;
  yun.item(Currency.ACTIVITY, 30);
  yun.type(`@ pay ${PayType.CARD} 1`);
  const before = diamonds();
  claim(1);
  expect(diamonds() - before).toBe(100);
});
