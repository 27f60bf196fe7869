/*
 * Plays through the life of spirit pets with the hero `yun` on the test's own server: refusals
 * before the first pet, the automatic gift, feeding, pills, stages and group bonuses. Developer
 * commands bring about the starting state, then requests are checked by their replies, the items
 * left and the hero's power.
 */
import { expect, it } from 'vitest';
import { growthLines } from '#tables/balance/growth';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused } from '../../../../test/serverBed';

const [DEW, STAR, PILL, FIRST_SOUL, SECOND_SOUL] = [
  ...['12061', '12062', '12063', '14401', '14402'],
] as [string, string, string, string, string];

useOwnServer();

const ok = { code: { ok: true } };

it('refuses to feed or show a spirit pet before the player has one, and takes no items', () => {
  yun.item(DEW, 5);
  yun.item(SECOND_SOUL, 5);
  expect(yun.ask(2642, { count: 1, isAuto: false }).code).toMatchObject(refused(4702));
  expect(yun.ask(2643, { id: 2 }).code).toMatchObject(refused(1005));
  expect(yun.ask(2644, { id: 1 }).code).toMatchObject(refused(4701));
  // A refused request must leave the items alone, even though there were enough of them.
  expect([yun.count(DEW), yun.count(SECOND_SOUL)]).toEqual([5, 5]);
});

it('gives the first spirit pet after a certain stage, and shows the chosen spirit pet to other players', () => {
  const ming = bed.join('明');
  for (const each of [yun, ming]) {
    each.type('@ stage 43');
    expect(each.told(2643)).toEqual([{ ...ok, id: 1 }]);
    expect(each.player.role.spiritPetId).toBe(1);
  }
  yun.item(SECOND_SOUL, 5);
  expect(yun.ask(2643, { id: 2 })).toEqual({ ...ok, id: 2 });
  // Drops what arrived so far, since the first pet of `yun` was announced with 2647 too and would
  // spoil the exact comparison.
  ming.received.length = 0;
  yun.ask(2644, { id: 2 });
  expect(ming.told(2647)).toEqual([{ id: yun.player.id, huanhuaId: 2 }]);
});

it('the spirit pet is fed, takes pills and advances up to its limits', () => {
  yun.type('@ raise spirit 1');
  expect(yun.ask(2642, { count: 1, isAuto: false }).code).toMatchObject(refused(4704));
  // Two single meals fill level 1 exactly: the second reply shows level 2 with no experience left
  // over.
  yun.item(DEW, growthLines.spirit.price(1));
  const feed = () => yun.ask(2642, { count: 1, isAuto: false });
  feed();
  expect(feed()).toEqual({ ...ok, curLevel: 2, exp: 0, baoji: 0 });
  yun.item(PILL, 9);
  // At stage 1 the limit is one pill. Asking for two is refused as a whole instead of being cut to
  // one, so 8 of 9 remain after the next request.
  expect(yun.ask(2645, { id: 1, count: 2 }).code).toMatchObject(refused(1005));
  expect(yun.ask(2645, { id: 1, count: 1 })).toEqual({ ...ok, id: 1, count: 1 });
  expect(yun.count(PILL)).toBe(8);
  yun.item(FIRST_SOUL, 10);
  const power = yun.power;
  expect(yun.ask(2646, { id: 1 })).toEqual({ ...ok, id: 1, level: 2 });
  expect(yun.power).toBeGreaterThan(power);
  // At the last level the refusal comes from the missing next row, before any food is looked at.
  yun.type('@ raise spirit 100');
  expect(yun.ask(2642, { count: 1, isAuto: true }).code).toMatchObject(refused(4703));
});

it('a group of spirit pets gives a bonus once it is complete, and a higher one after all members are upgraded', () => {
  yun.type('@ raise spirit 1');
  yun.item(STAR, 5);
  // Only the first pet is owned here, so the group lacks members although there are enough items.
  expect(yun.ask(2648, { group: 1 }).code).toMatchObject(refused(7501));
  yun.type('@ raise spiritstages 1');
  const power = yun.power;
  expect(yun.ask(2648, { group: 1 })).toEqual({ ...ok, group: 1, fzLv: 1 });
  expect(yun.power).toBeGreaterThan(power);
  // The second group level asks for higher stages, and all members are still at stage 1.
  expect(yun.ask(2648, { group: 1 }).code).toMatchObject(refused(7501));
  yun.type('@ raise spiritstages 2');
  expect(yun.ask(2648, { group: 1 })).toEqual({ ...ok, group: 1, fzLv: 2 });
  // The two levels took 4 of the 5 items, and the refused attempts took none.
  expect(yun.count(STAR)).toBe(1);
  expect(yun.ask(2641, {}).fzInfo).toEqual([{ key: 1, value: 2 }]);
});
