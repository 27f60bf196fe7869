/** Prints how a hero fares over its first month, as the rules of balance have it. */
import { singleton } from '#framework/core/singleton';
import { growthLines } from '#tables/balance/growth';
import { MINUTES_A_DAY } from '#tables/balance/levels';
import { $DD } from '#tables/DD';
import { RoleDB } from '#tables/role/RoleDB';
import { decodeRows } from '../sample-world/decodeRows';
import { createWorld } from '../sample-world/index';
import { Life } from './Life';

decodeRows(createWorld(), ['Role', 'Attribute'], $DD);
const roles = singleton(RoleDB);

const minutes = [5, 10, 20, 30, 60, 120];
const days = [1, 2, 3, 5, 7, 14, 21, 29, 30, 50, 60, 75];
const names = new Map([
  ...minutes.map((minute) => [minute, `${minute} min`] as const),
  ...days.map((day) => [day * MINUTES_A_DAY, `day ${day}`] as const),
]);

const life = new Life();
const table: Record<string, Record<string, string | number>> = {};
while (life.minute < Math.max(...names.keys())) {
  life.playMinute();
  const name = names.get(life.minute);
  if (!name) continue;
  const steps = Object.keys(growthLines).map((name, index) => [name, life.stepsOf(index)]);
  table[name] = {
    level: life.level,
    power: roles.caculateZDLObj(life.strength),
    'next stage': life.stage,
    ...Object.fromEntries(steps),
    'waits for': life.waitsFor,
    'longest wait (min)': life.longestWait,
  };
}
console.table(table);
