/*
 * Plays through the login presents as a client would, with requests 2161 and 2162, while the test
 * itself moves the clock.
 */
import { expect, it } from 'vitest';
import { DAY } from '#server/rules/Clock';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused } from '../../../../test/serverBed';

useOwnServer();

const info = () => yun.ask(2161, {});
const claim = (day: number) => yun.ask(2162, { day }).code;

it('gives one present for each day with a login, once, and keeps unclaimed ones', () => {
  expect(info()).toEqual({ totalDay: 1, infos: [0] });
  // Day 0 pays once and is then claimed (5053); day 1 has a present but no second login yet
  // (5052); day 7 has no present (5051).
  expect([claim(0), claim(0), claim(1), claim(7)]).toEqual([
    { ok: true },
    ...[5053, 5052, 5051].map(refused),
  ]);
  yun.login();
  yun.leave();
  bed.pass(5 * DAY, DAY);
  yun.login();
  expect(info()).toEqual({ totalDay: 2, infos: [1, 0] });
  // A player who is online past midnight counts for the new day, too.
  bed.pass(DAY, DAY / 2);
  expect(info().totalDay).toBe(3);
  yun.type('@ logins 9');
  expect(info()).toEqual({ totalDay: 9, infos: [1, 0, 0, 0, 0, 0, 0] });
});
