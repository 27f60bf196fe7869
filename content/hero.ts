/*
 * Adds the attribute definitions and one row for each hero level to the world. Experience and
 * attribute values come from the balance curve, and `skillsOfJob1` decides which skills a level
 * has.
 */
import { experienceAt, heroAt } from '#tables/balance/curve';
import { MAX_LEVEL } from '#tables/balance/levels';
import type { World } from './World';

/** Skills of a job with the level that unlocks each. */
export const skillsOfJob1: Readonly<Record<string, number>> = {
  1001: 1,
  1002: 3,
  1003: 8,
  1004: 15,
  1005: 25,
};

/** Attributes in the order in which lists show them. Those with `show` are shares, such as 0.01 for one percent. */
const attributes = [
  { name: 'hp', describe: '生命', parameter: 10, combatPower: 1 },
  { name: 'atk', describe: '攻击', parameter: 1, combatPower: 2 },
  { name: 'def', describe: '防御', parameter: 1, combatPower: 2 },
  { name: 'crit', describe: '暴击', parameter: 1, combatPower: 3 },
  { name: 'critDef', describe: '抗暴', parameter: 1, combatPower: 3 },
  { name: 'hit', describe: '命中', parameter: 1, combatPower: 3 },
  { name: 'dodge', describe: '闪避', parameter: 1, combatPower: 3 },
  { name: 'critAdd', describe: '暴伤加成', parameter: 0.01, combatPower: 50, show: true },
  { name: 'critReduce', describe: '暴伤减免', parameter: 0.01, combatPower: 50, show: true },
  { name: 'harmAdd', describe: '伤害加成', parameter: 0.01, combatPower: 80, show: true },
  { name: 'harmReduce', describe: '伤害减免', parameter: 0.01, combatPower: 80, show: true },
  { name: 'energy', describe: '怒气', parameter: 1, combatPower: 0 },
];

export function addHero(world: World): void {
  attributes.forEach((attribute, index) => {
    // True for the plain values from hp to dodge, and false for the shares and for energy.
    const grows = !attribute.show && attribute.name !== 'energy';
    world.add('Attribute', { id: index + 1, type: 1, jinjie: grows, ...attribute });
  });
  for (let level = 1; level <= MAX_LEVEL; level++) {
    // Keeps the skills unlocked up to this level, so the list is cumulative: level 8 has 1001,
    // 1002 and 1003. Keys that are whole numbers are listed in ascending order, whatever their
    // order in the object.
    const skills = Object.entries(skillsOfJob1).filter(([, from]) => from <= level);
    // The id is the digit 1 followed by the level as text, not a sum: level 25 gives "125".
    world.add('Role', {
      id: `1${level}`,
      headPortrait: ['NA10', 'NA11'],
      exp: experienceAt(level),
      ...heroAt(level),
      skill: skills.map(([id]) => id),
    });
  }
}
