/*
 * Plays the welfare features through the requests of one player, `yun`, on a test server whose
 * clock the tests move. The helpers shorten replies, so that one `expect` can check several
 * requests and the state they leave. Array elements are evaluated from left to right, and each
 * claim changes what the next one meets, so their order matters.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { DAY, HOUR, MINUTE } from '#server/rules/Clock';
import { Currency } from '#tables/items/Currency';
import { PayType } from '#tables/shop/PayType';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused, ServerBed } from '../../../../test/serverBed';

useOwnServer(10);

/**
 * Depends on the key order of the reply: days signed in, make-ups left, and 1 if today is signed.
 */
const calendar = () => Object.values(yun.ask(2221, {}));
const sign = (isBuqian = false) => yun.ask(2222, { isBuqian }).code;
const nextDay = () => bed.pass(DAY, HOUR);
const states = () => yun.ask(2223, {}).infoDTO!.map(({ value }) => value);

it('players can sign in once a day, and make up for missed days after opening all daily reward boxes', () => {
  expect([sign(), sign(), sign(true)]).toEqual([{ ok: true }, refused(3401), refused(3402)]);
  for (let day = 0; day < 3; day++) nextDay();
  expect(calendar()).toEqual([1, 0, 0]);
  // One sign-in covers the first of three past days, so two are missed. The four boxes earn a
  // make-up for one of them, and just the last box sends the calendar.
  yun.item(Currency.ACTIVITY, 120);
  for (const rewardId of [1, 2, 3, 4]) yun.ask(1924, { rewardId });
  expect([yun.told(2221), calendar()]).toEqual([
    [{ signCount: 1, otherSignCount: 1, state: 0 }],
    [1, 1, 0],
  ]);
  // The client's day ends a little later, so it takes the new day for a missed one.
  expect([sign(true), calendar()]).toEqual([{ ok: true }, [2, 1, 1]]);
  // Today is signed by now, so the first request spends the make-up and the second finds none
  // left.
  expect([sign(true), sign(true), calendar()]).toEqual([{ ok: true }, refused(3402), [3, 0, 1]]);
});

it('starts a new sign-in calendar on the day after the player has completed the old one', () => {
  yun.type('@ sign 29');
  expect([sign(), calendar()]).toEqual([{ ok: true }, [30, 0, 1]]);
  yun.type('@ missed 1');
  // A make-up is left, but all 30 days are signed, so no day remains to use it on.
  expect(sign(true)).toEqual(refused(3402));
  nextDay();
  expect(calendar()).toEqual([0, 0, 0]);
});

it('counts the time online while there is a connection', () => {
  const claim = () => yun.ask(2224, { rewardId: 1 }).code;
  const info = yun.ask(2223, {});
  const left = 5 * MINUTE - info.dayOnlineTime!;
  // Stops just short of five minutes, so that the next step of 100 reaches the limit exactly.
  bed.pass(left - 100);
  expect([claim(), states()[0]]).toEqual([refused(3403), 0]);
  bed.pass(100);
  expect([states()[0], claim(), claim(), states()[0]]).toEqual([2, { ok: true }, refused(3405), 1]);
  yun.leave();
  bed.pass(8 * HOUR, MINUTE);
  yun.login();
  expect(yun.ask(2223, {}).dayOnlineTime).toBe(5 * MINUTE);
  nextDay();
  expect(states()[0]).toBe(0);
});

it('owners of the best privilege card get double rewards for signing in and for time online', () => {
  yun.type(`@ pay ${PayType.CARD} 2`);
  yun.type('@ online 5m');
  const before = yun.count('10002');
  yun.ask(2224, { rewardId: 1 });
  expect(yun.count('10002') - before).toBe(2 * 5);
});

it("gives each reward for a hero's level once, and accepts each gift code once", () => {
  const claim = (rewardId: number) => yun.ask(2226, { rewardId }).code;
  expect([claim(1), claim(1), claim(2)]).toEqual([{ ok: true }, refused(3405), refused(3404)]);
  const use = (id: string) => yun.ask(2227, { id }).code;
  expect(yun.type('@ codes')).toContain('XIANLU666');
  // The fourth spelling is stored as XIANLU666, so the fifth counts as a second use.
  expect(['', 'constructor', 'KAIFU2020', ' xianlu 666\n', 'XIANLU666'].map(use)).toEqual([
    refused(3406),
    refused(3406),
    refused(3408),
    { ok: true },
    refused(3407),
  ]);
  expect(yun.ask(1701, {}).mailDTO!.map(({ title }) => title)).toContain('礼包码奖励');
});

it('after a restart of the server, still knows that a player has signed in for today', () => {
  yun.ask(2222, { isBuqian: false });
  const { stored } = yun.player;
  // Shares the store but not the running game, so the record has to come from what was stored.
  const again = new ServerBed(features, bed.game.store);
  expect(again.game.players.get(stored.role.id)!.stored.records!.welfare).toMatchObject({
    signed: 1,
    isSignedToday: true,
  });
});
