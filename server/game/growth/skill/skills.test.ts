/*
 * Sends request 1305 for one skill or for all, and checks the resulting levels, coins and counted
 * upgrades. Coins are given in multiples of the first upgrade's price, so the cases don't depend
 * on the numbers in the table.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { ServerBed } from '../../../../test/serverBed';

const BLOWS = '1001';

/**
 * Each case has a request, the hero's level, and the player's coins as a multiple of the price of a skill's first
 * upgrade. The expected error code or skills follow.
 */
it.each([
  ['a skill at the level of the hero', { type: 1, skillId: BLOWS }, 1, 10, 2056],
  ['a skill that is not learned', { type: 1, skillId: '1005' }, 9, 10, 2055],
  ['a skill that costs too much', { type: 1, skillId: BLOWS }, 9, 0.9, 1001],
  ['an affordable skill', { type: 1, skillId: BLOWS }, 9, 1, [{ skillType: BLOWS, level: 2 }]],
  ['all skills without enough coins', { type: 0 }, 9, 0.9, 2006],
  ["all skills, which are at the hero's level", { type: 0 }, 1, 10, 2056],
  [
    'all skills as far as the coins allow',
    { type: 0 },
    9,
    3.5,
    [
      { skillType: '1001', level: 2 },
      { skillType: '1002', level: 2 },
      { skillType: '1003', level: 2 },
    ],
  ],
])('upgrades skills or refuses to: %s', (_, request, level, steps, result) => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', level);
  const price = Object.values(bed.game.tables.SkillUpgrade)[0]!.coin;
  // With 3.5 prices, three skills rise and half a price is left, too little for a fourth.
  const coin = Math.floor(steps * price);
  yun.player.stored.coin = coin;
  const { code, skillDTOs } = yun.ask(1305, request);
  // A refused request has no `skillDTOs`, so its error code is compared instead.
  expect(skillDTOs ?? code!.code).toEqual(result);
  const raised = skillDTOs?.length ?? 0;
  // Holds because no case raises a skill by more than one level.
  expect(yun.player.stored.coin).toBe(coin - price * raised);
  // However many skills rise, message 1016 comes once, and not at all after a refusal.
  expect(yun.told(1016)).toHaveLength(Math.min(1, raised));
});

it('counts each level of an upgraded skill', () => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 5);
  yun.player.stored.coin = 1_000_000;
  const { skillDTOs } = yun.ask(1305, { type: 0 });
  expect(skillDTOs!.every(({ level }) => level === 5)).toBe(true);
  const count = bed.game.actionCounter.count(yun.player, 'raisedSkill');
  // Each skill rises from level 1 to 5, which makes four levels.
  expect(count).toBe(4 * skillDTOs!.length);
});
