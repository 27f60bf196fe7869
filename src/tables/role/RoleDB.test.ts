import { beforeEach, expect, it } from 'vitest';
import { singleton } from '#framework/core/singleton';
import { fillTables } from '../../../test/tables';
import { $DD } from '../DD';
import type { Property } from './Property';
import { RoleDB } from './RoleDB';

beforeEach(() => {
  fillTables((rows) => {
    rows.add('Attribute', { id: 1, name: 'hp', parameter: 1000, combatPower: 5 });
    rows.add('Attribute', { id: 2, name: 'atk', parameter: 1, combatPower: 1.5 });
    rows.add('Attribute', { id: 3, name: 'harmAdd', parameter: 0.01, combatPower: 1 });
    rows.add('Role', { id: '11', exp: 10, skill: ['1001'] });
    rows.add('Role', { id: '21', exp: 20, skill: ['2001'] });
    rows.add('Role', { id: '110', exp: 99, skill: ['1001', '1002'] });
    rows.add('Title', { id: 1, hp: 50, atk: -1 });
  });
});

it("finds the experience and skills for a hero's class and level, and uses the last table row for higher levels", () => {
  const roles = singleton(RoleDB);
  expect(roles.roleMaxLevel).toBe(10);
  expect(roles.getExpByJobAndLevel(1, 1)).toBe(10);
  expect(roles.getExpByJobAndLevel('1', 77)).toBe(99);
  expect(roles.getExpByJobAndLevel(3, 1)).toBe(0);
  expect(roles.getSkillsByJob(1)).toEqual(['1001', '1002']);
  expect(roles.getSkillsByJob(3)).toBeUndefined();
});

it.each<[Property, number]>([
  [{ hp: 999 }, 0],
  [{ hp: 2500, atk: 3 }, 14],
  [{ harmAdd: 0.29 }, 29],
  [{ hp: -5000, speed: 100 }, 0],
])('calculates the combat power of %j as %s', (bag, power) => {
  expect(singleton(RoleDB).caculateZDLObj(bag)).toBe(power);
});

it('multiplies the attributes that an honorary title adds by its level, and leaves out negative ones', () => {
  const title = $DD.Title[1]!;
  title.level = 3;
  expect(title.getProperty()).toEqual({ hp: 150 });
});
