/*
 * Follows legendary weapon 1 from its first clue to level 2 through requests 2622, 2623 and 2624,
 * then checks refusals against a hero who has that weapon at level 30. In the first test, items
 * are given in the exact amounts that the steps cost, so a wrong price shows up as a refusal or a
 * remainder.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { growthLines } from '#tables/balance/growth';
import { ServerBed } from '../../../../test/serverBed';

const [SCROLL, SOUL] = ['12006', '12007'];
const clues = [11, 12, 13, 14, 15, 16];

it('a legendary weapon can be unlocked after finding all clues about it, and then upgraded', () => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 50);
  const { goods, strength } = bed.game;
  goods.give(yun.player, [[SCROLL, clues.length * growthLines.clue.price(1, 1)]]);
  const powers = [strength.powerOf(yun.player)];
  for (const clueId of clues) {
    expect(yun.ask(2622, { clueId })).toMatchObject({ code: { ok: true }, clueId });
    powers.push(strength.powerOf(yun.player));
  }
  // Needs no souls, which the player gets only afterwards, for level 2.
  expect(yun.ask(2623, { shenwuId: 1 })).toMatchObject({ shenwuId: 1, level: 1 });
  goods.give(yun.player, [[SOUL, growthLines.weapon.price(2)]]);
  expect(yun.ask(2624, { shenwuId: 1 })).toMatchObject({ shenwuId: 1, level: 2 });
  powers.push(strength.powerOf(yun.player));
  // The power must not fall at any step, though equal neighbours would pass. Without the
  // comparison, `sort` would order the numbers as text.
  expect([...powers].sort((one, other) => one - other)).toEqual(powers);
  expect([goods.count(yun.player, SCROLL), goods.count(yun.player, SOUL)]).toEqual([0, 0]);
  expect(yun.ask(2621, {})).toMatchObject({ clueList: clues, shenwuList: [{ key: 1, value: 2 }] });
});

it.each([
  ['a clue that does not exist', 2622, { clueId: 999 }, 4301],
  ['a clue that is already unlocked', 2622, { clueId: 11 }, 4305],
  ['a clue that the player cannot pay for', 2622, { clueId: 21 }, 4302],
  ['a weapon that lacks clues', 2623, { shenwuId: 2 }, 4306],
  ['a weapon that is already unlocked', 2623, { shenwuId: 1 }, 4305],
  ['an upgrade of a locked weapon', 2624, { shenwuId: 2 }, 4303],
  ['an upgrade beyond the last level', 2624, { shenwuId: 1 }, 4304],
  ['a weapon that does not exist', 2624, { shenwuId: 9 }, 4301],
] as const)('refuses invalid requests for legendary weapons: %s', (_, cmd, request, code) => {
  const yun = new ServerBed(features).join('云起', 50);
  // Weapon 1 has its clues and its last level, while weapon 2 is locked and lacks clues, so one
  // state serves all cases.
  yun.player.stored.records!.weapons = { clues, levels: { 1: 30 } };
  expect(yun.ask(cmd, request as never).code).toMatchObject({ code });
});
