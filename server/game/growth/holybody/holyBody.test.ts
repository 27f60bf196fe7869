/*
 * Follows one hero from a refusal without pills through two upgrades and a new login to the
 * highest level, checking pills and damage reduction on the way.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { growthLines } from '#tables/balance/growth';
import { ServerBed } from '../../../../test/serverBed';

const PILL = '12004';

it('upgrades one of the five lights of the holy body for pills, which protects the hero from damage', () => {
  const bed = new ServerBed(features);
  const yun = bed.join();
  const count = () => yun.count(PILL);
  const strength = () => bed.game.strength.of(yun.player);
  expect(yun.ask(2722, { type: 1 }).code).toEqual({ ok: false, code: 5402 });
  const { price } = growthLines.body;
  // Enough for two upgrades and one pill more, so a count of 1 afterwards proves the exact price
  // was taken.
  yun.item(PILL, price(1) + price(2) + 1);
  const { harmReduce } = strength();
  expect(yun.ask(2722, { type: 1 }).shengti).toEqual({ key: 1, value: 1 });
  expect(yun.ask(2722, { type: 1 }).shengti).toEqual({ key: 1, value: 2 });
  expect(count()).toBe(1);
  expect(strength().harmReduce - harmReduce).toBeCloseTo(0.004);
  yun.leave();
  yun.login();
  expect(yun.ask(2721, {}).shengtiList).toEqual([{ key: 1, value: 2 }]);

  yun.type('@ raise body 99');
  yun.item(PILL, 99);
  // Light 1 is at its highest level and light 6 doesn't exist. Both lack a next row and get the
  // same refusal, and the 1 + 99 pills stay.
  for (const type of [1, 6]) {
    expect(yun.ask(2722, { type }).code).toEqual({ ok: false, code: 5401 });
  }
  expect(count()).toBe(100);
});
