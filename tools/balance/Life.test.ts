import { expect, it } from 'vitest';
import { type GrowthLine, growthLines } from '#tables/balance/growth';
import { LAST_STAGE, MINUTES_A_DAY } from '#tables/balance/levels';
import { Life } from './Life';

it('a new hero wins its first ten stages without waiting', () => {
  const life = new Life();
  while (life.stage <= 10) {
    life.playMinute();
    expect(life.waitsFor).toBe('');
  }
  expect(life.minute).toBeLessThanOrEqual(20);
});

it('nobody stands still for a day before the last stage, which takes weeks', () => {
  const life = new Life();
  while (life.stage <= LAST_STAGE && life.minute < 60 * MINUTES_A_DAY) life.playMinute();
  expect(life.stage).toBeGreaterThan(LAST_STAGE);
  expect(life.minute).toBeGreaterThan(14 * MINUTES_A_DAY);
  expect(life.longestWait).toBeLessThan(MINUTES_A_DAY);
});

it('three hundred steps and more wait on the first day, twenty after a month, and the last after ten weeks', () => {
  const lines: readonly GrowthLine[] = Object.values(growthLines).filter(paid);
  const life = new Life(lines);
  /** By day, then by line. */
  const steps: number[][] = [lines.map(() => 0)];
  while (life.minute < 75 * MINUTES_A_DAY) {
    life.playMinute();
    if (life.minute % MINUTES_A_DAY === 0) steps.push(lines.map((_, index) => life.stepsOf(index)));
  }
  const takenOn = (day: number) =>
    lines.reduce((sum, _, index) => sum + steps[day]![index]! - steps[day - 1]![index]!, 0);
  expect(takenOn(1)).toBeGreaterThan(300);
  expect(takenOn(1)).toBeLessThan(50 * lines.length);
  expect(takenOn(30)).toBeGreaterThan(18);
  expect(takenOn(30)).toBeLessThan(4 * lines.length);
  for (const [index, { tracks, steps: most }] of lines.entries()) {
    const end = steps.findIndex((day) => day[index] === tracks * most);
    // The last tiers of the pets' gear take ten days each.
    for (let day = 12; day <= end; day++) {
      expect(steps[day]![index], `line ${index}, day ${day}`).toBeGreaterThan(
        steps[day - 11]![index]!,
      );
    }
  }
  expect(steps.findLastIndex((_, day) => day > 0 && takenOn(day) > 0)).toBeGreaterThan(50);
});

it('what monsters leave half of is found in dungeons, too', () => {
  const lines: [string, GrowthLine][] = Object.entries(growthLines);
  const halved = lines.filter(([, line]) => paid(line) && line.ofMonsters === undefined);
  expect(halved.filter(([, { dungeon }]) => !dungeon).map(([name]) => name)).toEqual([]);
});

const paid = (line: GrowthLine) => line.material !== undefined;
