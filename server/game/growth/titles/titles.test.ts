/*
 * Checks how titles are claimed, worn, upgraded, given automatically and removed after their time.
 * Each test builds a server with all features, joins heroes at a level just below or at the first
 * title's condition, and compares replies, refusal codes and pushed messages.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { ServerBed } from '../../../../test/serverBed';

const FIRST = 1;
const SECOND_BY_POWER = 7;
const MADE = 101;
const OF_REBIRTH = 12;

it('gives a title whose condition is met, and refuses all others', () => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 9);
  const refusal = (titleId: number) => yun.ask(2242, { titleId }).code!.code;
  // Level 9 is one short for the first title, and 999 doesn't exist. The title made from tokens
  // has no condition but its price, so its code is that of missing items.
  expect([FIRST, SECOND_BY_POWER, 999, OF_REBIRTH, MADE].map(refusal)).toEqual([
    3509, 3509, 3512, 3509, 1005,
  ]);

  yun.type('@ level 10');
  const before = yun.power;
  expect(yun.ask(2242, { titleId: FIRST })).toMatchObject({
    title: { titleId: FIRST, titleRank: 1 },
  });
  expect(yun.power).toBeGreaterThan(before);
  expect(refusal(FIRST)).toBe(3513);
});

it('shows a worn title to everybody on the map, and takes it off at the second tap', () => {
  const bed = new ServerBed(features);
  const [yun, ann] = [bed.join('云起', 10), bed.join('安', 10)];
  yun.ask(2242, { titleId: FIRST });
  expect(yun.ask(2243, { titleId: FIRST })).toMatchObject({ titleId: FIRST });
  expect(ann.told(2245)).toEqual([{ id: yun.player.id, titleId: FIRST }]);
  // The same request as before now takes the title off, which others also learn: hence two
  // messages in the end.
  expect(yun.ask(2243, { titleId: FIRST })).toMatchObject({ titleId: 0 });
  expect(ann.told(2245)).toHaveLength(2);
});

it('upgrades those titles that players make from tokens, and no others', () => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 10);
  // Enough for claiming and one upgrade, but not for a second one.
  yun.item('12041', 12);
  yun.ask(2242, { titleId: MADE });
  expect(yun.ask(2244, { titleId: MADE })).toMatchObject({ title: { titleRank: 2 } });
  expect(yun.ask(2244, { titleId: MADE }).code!.code).toBe(1005);
  expect(yun.ask(2244, { titleId: FIRST }).code!.ok).toBeFalsy();
});

it('gives the hero a title automatically after enough victories over bosses', () => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 10);
  const title = Object.values(bed.game.tables.Title).find((row) => row!.effect === 'title_bosses')!;
  const [, count] = title.value;
  const beat = (times: number) =>
    bed.game.actionCounter.report(yun.player, 'beatPersonalBoss', 1, times);
  // One victory short of the goal, nothing may arrive. The next one gives the title, and the one
  // after that must not give it again.
  beat(count - 1);
  expect(yun.told(2242)).toEqual([]);
  beat(1);
  beat(1);
  expect(yun.told(2242).map((reply) => reply.title?.titleId)).toEqual([title.id]);
});

it('removes a title when its time is over', () => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 10);
  yun.type('@ title 6 1m');
  yun.ask(2243, { titleId: 6 });
  // The title lasts one minute, and the server looks for expired ones every second, so 61 seconds
  // are enough.
  bed.pass(61_000, 1000);
  expect(yun.told(2246)).toEqual([{ titleId: 6 }]);
  // Removing a title that is being worn also resets the worn id to 0.
  expect(yun.ask(2241, {})).toEqual({ code: { ok: true }, titleId: 0 });
});
