/*
 * Checks `SkillModel` with a hero of level 3 and tables in which only skill 10 has upgrade rows.
 * The tests feed skill lists to the model and then read either the hero's own list or the model's
 * answers, because the model keeps both up to date.
 */
import { beforeEach, expect, it } from 'vitest';
import { Core } from '#framework/core/Core';
import { upperLayers } from '#framework/upperLayers';
import { fillTables } from '../../../test/tables';
import { HeroVO } from '../HeroVO';
import { SkillModel } from './SkillModel';

const skill = (skillType: string, level = 1) => ({ skillType, level });

let model: SkillModel;
beforeEach(() => {
  fillTables((rows) => {
    for (const id of ['9', '10']) rows.add('Skill', { id });
    for (const level of [1, 2, 3]) {
      rows.add('SkillUpgrade', { id: level, skillid: '10', level, coin: 100 * level });
    }
  });
  Core.hero = Object.assign(new HeroVO(), { level: 3 });
  setCoin(500);
  model = new SkillModel();
});

const setCoin = (count: number) => {
  Core.hero!.moneyMaps = { 10201: { id: '10201', count } };
};
const heroSkills = () => Core.hero!.getSkillList().map(({ cfg, level }) => [cfg.id, level]);

it('sorts the hero\'s skills by id as text ("10" before "9"), and leaves out skills that the tables do not contain', () => {
  model.replace([skill('9', 0), skill('10', 2), skill('404')]);
  expect(heroSkills()).toEqual([
    ['10', 2],
    ['9', 1],
  ]);
  // A skill without a table row is missing from the hero's list, but the model still records its
  // level.
  expect(model.getSkillLevelById('404')).toBe(1);
  model.upgrade([skill('10', 3)]);
  expect(heroSkills()[0]).toEqual(['10', 3]);
});

it('finds the first newly learned skill, but treats none as new in the list that arrives after the login', () => {
  const [old, ...learned] = [skill('9'), skill('10'), skill('11')];
  expect(model.findNew([old!])).toBeUndefined();
  model.replace([old!]);
  expect(model.findNew([old!, ...learned])).toBe(learned[0]);
  expect(model.findNew([old!])).toBeUndefined();
});

// The first two rows differ by one coin: the cost of 100 must be less than the hero's coins, so
// exactly 100 is not enough. In the third, 500 coins don't help, because level 3 equals the hero's
// level.
it.each([
  ['more coins than it costs', 1, 101, true],
  ['exactly the coins that it costs', 1, 100, false],
  ["a skill that has reached the hero's level", 3, 500, false],
  ['level 0 and enough coins for level 1', 0, 101, true],
])('checks whether a skill can be upgraded: %s', (_, level, coin, expected) => {
  model.replace([skill('10', level)]);
  setCoin(coin);
  expect(model.checkLevelup('10', level)).toBe(expected);
  expect(model.badgeHasAllUpdate()).toBe(expected);
});

it('shows no red dot for skills while the skill screen is locked', () => {
  const { checkModuleOpenByPanelID } = upperLayers;
  upperLayers.checkModuleOpenByPanelID = () => false;
  // With 500 coins and a cost of 100 this skill could be upgraded, so only the lock keeps the dot
  // away.
  model.replace([skill('10')]);
  expect(model.badgeHasAllUpdate()).toBe(false);
  upperLayers.checkModuleOpenByPanelID = checkModuleOpenByPanelID;
});
