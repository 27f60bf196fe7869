/**
 * Prints how fast a hero is expected to become stronger in the first weeks, as calculated from the game's balance
 * values.
 */

import { decodeRows } from '#content/decodeRows';
import { createWorld } from '#content/index';
import { singleton } from '#framework/core/singleton';
import { growthLines } from '#tables/balance/growth';
import { MINUTES_A_DAY } from '#tables/balance/levels';
import { $DD } from '#tables/DD';
import { RoleDB } from '#tables/role/RoleDB';
import { prepareTables } from '../prepare';
import { ProgressLog } from './ProgressLog';
import { activePlayer, casualPlayer, type Player } from './players';
import { SimulatedPlayer } from './SimulatedPlayer';

await prepareTables();
decodeRows(createWorld(), ['Role', 'Attribute'], $DD);
const roles = singleton(RoleDB);

const minutes = [5, 10, 20, 30, 60, 120];
const days = [1, 2, 3, 5, 7, 14, 21, 30, 50, 60, 75];
const names = new Map([
  ...minutes.map((minute) => [minute, `${minute} min`] as const),
  ...days.map((day) => [day * MINUTES_A_DAY, `day ${day}`] as const),
]);

/**
 * Number of upgrades by growth line, then by day. The lines are the rows of the printed table, because there are too
 * many for its columns.
 */
const steps: Record<string, Record<string, number>> = {};
const hero: Record<string, Record<string, string | number>> = {};
const life = new SimulatedPlayer();
while (life.minute < Math.max(...names.keys())) {
  life.playMinute();
  const name = names.get(life.minute);
  if (!name) continue;
  hero[name] = {
    level: life.level,
    power: roles.caculateZDLObj(life.strength),
    'next stage': life.stage,
    'waits for': life.waitsFor,
    'longest wait (min)': life.longestWait,
  };
  Object.keys(growthLines).forEach((line, index) => {
    steps[line] = { ...steps[line], [name]: life.stepsOf(index) };
  });
}
console.log('\nThe hero');
console.table(hero);
console.log('\nSteps taken by then, by line of growth');
console.table(steps);

/**
 * Players whose progress in the first two weeks is printed side by side. `npm run play` shows how far the last two get
 * in the real game.
 */
const players: Record<string, Player> = {
  'four hours a day': activePlayer,
  'twenty minutes': casualPlayer,
  'twenty minutes and 30 yuan': { ...casualPlayer, hasCard: true },
};
const fortnight: Record<string, string | number>[] = Array.from({ length: 15 }, () => ({}));
for (const [name, player] of Object.entries(players)) {
  const life = new SimulatedPlayer(player);
  for (const day of fortnight.slice(1)) {
    life.playDay();
    const power = roles.caculateZDLObj(life.strength);
    day[name] = `level ${life.level}, power ${power}, stage ${life.stage}`;
  }
}
console.log('\nA fortnight, by how much is played and paid');
console.table(Object.fromEntries(Object.entries(fortnight).slice(1)));

const diary = new ProgressLog(Math.max(...days));
const pause = diary.longestPause;
const end = diary.firstToEnd;
console.log('\nThe law of growth');
console.table({
  'steps on day 1': { is: diary.stepsOn(1), 'should be': '300 to 400' },
  'steps on day 30': { is: diary.stepsOn(30), 'should be': '20 to 30' },
  'day of the last step': { is: diary.lastStep, 'should be': '50 to 75' },
  'first line to end, but for pet gear': {
    is: `day ${end.day} (${end.line})`,
    'should be': '50 or later',
  },
  'longest pause of a line': {
    is: `${pause.days} days (${pause.line})`,
    'should be': 'less than a week',
  },
});
