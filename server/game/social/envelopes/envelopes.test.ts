/*
 * Checks red envelopes between two players, `yun` and `ann`: the division into shares, the costs
 * and limits, who sees an envelope, and the return of what nobody took. `drawShares` is tested
 * directly, the rest through the messages 2551 (list), 2552 (open) and 2553 (send).
 */
import { beforeEach, expect, it } from 'vitest';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused, type TestPlayer } from '../../../../test/serverBed';
import { drawShares } from './drawShares';

const INGOT = '10101';
const WORLD = 1;
const CAMP = 2;

let ann: TestPlayer;
useOwnServer(20);
beforeEach(() => {
  ann = bed.join('安然', 20);
  for (const player of [yun, ann]) {
    // Envelopes are shown to players from main task 90 on. Without this, `ann` would get no 2553
    // and an empty list.
    player.type('@ task 90');
    player.item(INGOT, 1000);
    player.received.length = 0;
  }
});

const send = (player: TestPlayer, { type = WORLD, money = 50, count = 5 } = {}) =>
  player.ask(2553, { type, money, count, context: '恭喜发财', efType: 0 });
/**
 * Ids count up from 1 on each new server, so the default is the first envelope of a test.
 */
const open = (player: TestPlayer, id = 1) => player.ask(2552, { id });

it('divides the amount of a red envelope into whole shares of at most twice the average', () => {
  // The constant functions force the limits. With 0, 100 in 10 shares gives five times 1, then 15
  // and four times 20, because the last shares must use up the rest.
  for (const random of [() => 0, () => 0.999, Math.random]) {
    for (const [money, count] of [
      [50, 20],
      [100, 10],
      [500, 5],
      [20, 20],
    ] as const) {
      const shares = drawShares(money, count, random);
      expect(shares.reduce((sum, share) => sum + share)).toBe(money);
      expect(shares.every((share) => share >= 1 && share <= (2 * money) / count)).toBe(true);
    }
  }
});

it('charges the sender of a red envelope once, and gives each player one share', () => {
  const before = [yun.count(INGOT), ann.count(INGOT)] as const;
  expect(send(yun).dto).toMatchObject({ roleName: '云起', state: 1 });
  expect(yun.count(INGOT)).toBe(before[0] - 50);
  expect(ann.told(2553)).toMatchObject([{ dto: { id: 1, desc: '恭喜发财', state: 1 } }]);
  // This one message is the answer to the sender, who gets no additional push.
  expect(yun.told(2553)).toHaveLength(1);
  const { money } = open(ann).dto!.dto![0]!;
  // Opening again shows the contents but pays nothing: one of the five shares remains taken.
  expect(open(ann).dto).toMatchObject({ state: 2, count: 1, total: 5, money: 50 });
  expect(ann.count(INGOT)).toBe(before[1] + money);
  expect(ann.ask(2551, {})).toMatchObject({ sendCount: 0, total: money, dto: [{ state: 2 }] });
});

it('refuses red envelopes with invalid amounts, and limits how much players can send and receive a day', () => {
  const before = yun.count(INGOT);
  const wrong = [{ money: 1 }, { count: 50 }, { type: 3 }, { money: -50 }];
  for (const envelope of wrong) expect(send(yun, envelope).code).toEqual(refused(1012));
  expect(yun.count(INGOT)).toBe(before);
  for (let i = 0; i < 3; i++) expect(send(yun, { money: 100 }).code).toMatchObject({ ok: true });
  expect(send(yun).code).toEqual(refused(1035));
  // Fills the day's allowance for received diamonds without opening envelopes.
  bed.game.tries.use(ann.player, 'envelopeDiamonds', 100);
  expect(open(ann).code).toEqual(refused(1034));
  expect(open(ann, 99).code).toEqual(refused(4283));
});

it('shows a red envelope for a camp only to its members', () => {
  yun.player.role.camp = '1';
  ann.player.role.camp = '2';
  send(yun, { type: CAMP });
  expect(ann.told(2553)).toEqual([]);
  // The list is hidden too, and 2552 below refuses even if the id is known.
  expect(ann.ask(2551, {}).dto ?? []).toEqual([]);
  expect(open(ann).code).toEqual(refused(1036));
  ann.player.role.camp = '1';
  expect(open(ann).code).toMatchObject({ ok: true });
});

it('returns unclaimed money from a red envelope to its sender after a day', () => {
  send(yun);
  const { money } = open(ann).dto!.dto![0]!;
  yun.received.length = 0;
  // Envelopes expire after a day, so 25 hours are enough for the check that runs each minute.
  bed.pass(25 * 3_600_000, 600_000);
  const [mail] = yun.told(1704).filter(({ mailDTO }) => mailDTO!.title === '红包退还');
  expect(mail!.mailDTO!.itemDTO).toEqual([{ itemId: INGOT, count: 50 - money }]);
  expect(yun.told(2551).at(-1)).toMatchObject({ sendCount: 0 });
  expect(open(ann).code).toEqual(refused(4283));
});
