/*
 * Checks how a hero opens meridians through requests 2041, 2042 and 2043, on a server that `join`
 * starts anew for each case. The first test pays for a whole tier and steps into the next. The
 * others set up one meridian that is full, one that is begun and one that is locked, then expect
 * an error code and an unchanged number of pills.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { growthLines } from '#tables/balance/growth';
import { ServerBed } from '../../../../test/serverBed';

const PILL = '12005';
const { price, steps } = growthLines.meridian;

const join = () => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 50);
  return { bed, yun, pills: () => yun.count(PILL) };
};

it('opens the eight points of a meridian one by one for pills, after which the next tier begins for free', () => {
  const { bed, yun, pills } = join();
  expect(yun.ask(2041, {}).jingmaiList).toHaveLength(8);
  // Exactly the price of steps 1 to 8, so the pills run out at the eighth point and the step after
  // it succeeds only if it is free.
  const tier = [1, 2, 3, 4, 5, 6, 7, 8].reduce((sum, step) => sum + price(step), 0);
  bed.game.goods.give(yun.player, [[PILL, tier]]);
  const before = yun.power;
  expect(yun.ask(2043, { id: 2 })).toMatchObject({ code: { ok: true }, id: 2, level: 1 });
  expect(pills()).toBe(tier - price(1));
  expect(yun.power).toBeGreaterThan(before);
  for (let level = 2; level <= 8; level++) {
    expect(yun.ask(2042, { id: 2 })).toMatchObject({ rate: 1, level });
  }
  expect(pills()).toBe(0);
  expect(yun.ask(2042, { id: 2 })).toMatchObject({ rate: 2, level: 1 });
  expect(yun.ask(2041, {}).jingmaiList![1]).toMatchObject({ id: 2, rate: 2, level: 1 });
});

it.each([
  ['the meridian is unknown', 2042, 0, 2009],
  ['the meridian is still locked', 2042, 3, 2009],
  ['the meridian is already unlocked', 2043, 2, 2009],
  ['the meridian is completely open', 2042, 1, 2010],
  ['the player has too few pills', 2043, 3, 1005],
] as const)('refuses to open a meridian further, and takes no pills: %s', (_, cmd, id, code) => {
  const { bed, yun, pills } = join();
  yun.type(`@ raise meridian ${steps}`);
  // Replaces what the command has raised: meridian 1 is at its last point, 2 at its first, and 3,
  // being absent, is locked.
  yun.player.stored.records!.meridians = {
    1: { rate: steps / 8, level: 8 },
    2: { rate: 1, level: 1 },
  };
  if (code !== 1005) bed.game.goods.give(yun.player, [[PILL, 5]]);
  const before = pills();
  expect(yun.ask(cmd, { id }).code).toMatchObject({ code });
  expect(pills()).toBe(before);
});
