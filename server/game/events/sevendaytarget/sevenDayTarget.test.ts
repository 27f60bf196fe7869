/*
 * Takes a hero through the first week of goals and into later ones, using commands that set the
 * day and fulfil goals. Reaching a target gives no points; claiming it gives 10, and points open
 * the boxes. The tests therefore claim first and open boxes afterwards.
 */
import { expect, it } from 'vitest';
import { Currency } from '#tables/items/Currency';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused } from '../../../../test/serverBed';

const GOLDEN_BOX = '10009';

useOwnServer();

const info = () => yun.ask(2901, {});
const readyIds = () => info().targets!.flatMap(({ id, state }) => (state === 1 ? [id] : []));
const claimAll = () => {
  for (const id of readyIds()) yun.ask(2904, { id });
};

it("announces a reached target of the first week, rewards it once, and refuses rewards for tomorrow's targets", () => {
  const { targets, day, allscore } = info();
  // Only the first day's eight targets are listed, but 560 is the total for the week: 7 days with
  // 8 targets of 10 points.
  expect([targets!.length, day, allscore]).toEqual([8, 7, 560]);
  const [first] = targets!;
  const claim = (id = first!.id) => yun.ask(2904, { id });
  expect(claim().code).toEqual(refused(5052));
  yun.type('@ level 12');
  expect(yun.told(2903)).toEqual([{ id: first!.id, state: 1, score: 0 }]);
  const coins = yun.count(Currency.COIN);
  expect(claim()).toMatchObject({ code: { ok: true }, id: first!.id });
  expect(yun.told(2903)).toEqual([{ id: first!.id, state: 2, score: 10 }]);
  expect(yun.count(Currency.COIN)).toBeGreaterThan(coins);
  // With eight targets a day, an id higher by 8 belongs to tomorrow.
  expect([claim().code, claim(first!.id + 8).code]).toEqual([refused(5053), refused(5052)]);
});

it('opens each reward box of the first week once, as soon as the player has enough points from targets', () => {
  const open = (id: number) => yun.ask(2902, { id }).code;
  yun.type('@ reach');
  yun.type('@ day 3');
  yun.login();
  expect(open(1)).toEqual(refused(5052));
  claimAll();
  // Three days of targets give 240 points. Box 1 needs 112 and box 2 needs 252, so only the first
  // opens.
  expect([open(1), open(1), open(2), open(9)]).toEqual([
    { ok: true },
    ...[5053, 5052, 5052].map(refused),
  ]);
  expect(info().box!.map(({ state }) => state)).toEqual([2, 0, 0, 0]);
});

it("allows claims of the first week's targets on an eighth day, and then mails everything unclaimed, including boxes", () => {
  yun.type('@ reach');
  yun.type('@ day 8');
  yun.login();
  claimAll();
  expect(info().score).toBe(560);
  yun.ask(2902, { id: 1 });
  yun.type('@ day 9');
  yun.login();
  expect([info().score, yun.ask(2902, { id: 2 }).code]).toEqual([0, refused(5052)]);
  const mails = yun.ask(1701, {}).mailDTO!.filter(({ title }) => title === '七日目标');
  expect(mails).toHaveLength(1);
  // Boxes 2, 3 and 4 were left closed and hold 2, 3 and 5 golden boxes.
  expect(mails[0]!.itemDTO!.filter(({ itemId }) => itemId === GOLDEN_BOX)).toMatchObject([
    { count: 10 },
  ]);
});

it('rewards the targets of each later week with pieces of a different companion', () => {
  const TIGER = '12014';
  yun.type('@ day 9');
  yun.login();
  bed.game.actionCounter.report(yun.player, 'killed', 101, 1000);
  // The first day of this week asks for 300 kills. The second day asks for 600, but is not open
  // yet.
  expect(readyIds()).toHaveLength(1);
  yun.type('@ reach');
  yun.type('@ day 15');
  yun.login();
  claimAll();
  expect(info()).toMatchObject({ score: 560, day: 7 });
  for (const { id } of info().box!) expect(yun.ask(2902, { id }).code).toEqual({ ok: true });
  // The first three boxes hold 2, 3 and 5 pieces.
  expect(yun.count(TIGER)).toBe(10);
  yun.type('@ day 16');
  yun.login();
  expect(info().box!.map(({ state, item }) => [state, item![0]!.key])).not.toContainEqual([
    2,
    TIGER,
  ]);
  // Progress counts from the first day of each run, so earlier deeds reach nothing here.
  expect(readyIds()).toEqual([]);
});
