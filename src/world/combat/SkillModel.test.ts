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

it('keeps the skills in the order of their names; without a row the hero cannot cast one', () => {
  model.replace([skill('9', 0), skill('10', 2), skill('404')]);
  expect(heroSkills()).toEqual([
    ['10', 2],
    ['9', 1],
  ]);
  expect(model.getSkillLevelById('404')).toBe(1);
  model.upgrade([skill('10', 3)]);
  expect(heroSkills()[0]).toEqual(['10', 3]);
});

it('nothing is new after the login, later the first skill that the hero lacked', () => {
  const [old, ...learned] = [skill('9'), skill('10'), skill('11')];
  expect(model.findNew([old!])).toBeUndefined();
  model.replace([old!]);
  expect(model.findNew([old!, ...learned])).toBe(learned[0]);
  expect(model.findNew([old!])).toBeUndefined();
});

it.each([
  ['more coin than it costs', 1, 101, true],
  ['just as much coin', 1, 100, false],
  ["the hero's level", 3, 500, false],
  ['what the first level costs', 0, 101, true],
])('can be raised with %s', (_, level, coin, expected) => {
  model.replace([skill('10', level)]);
  setCoin(coin);
  expect(model.checkLevelup('10', level)).toBe(expected);
  expect(model.badgeHasAllUpdate()).toBe(expected);
});

it('a hidden screen has no red dot', () => {
  const { checkModuleOpenByPanelID } = upperLayers;
  upperLayers.checkModuleOpenByPanelID = () => false;
  model.replace([skill('10')]);
  expect(model.badgeHasAllUpdate()).toBe(false);
  upperLayers.checkModuleOpenByPanelID = checkModuleOpenByPanelID;
});
