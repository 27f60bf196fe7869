/*
 * Plays a simulated hero of `Life` minute by minute and holds the pace of its growth against
 * limits. The first two tests play with all lines until a stage is reached, while the third plays
 * 75 days with the paid lines alone and compares the totals noted each day. The last test plays
 * nothing and reads the growth table.
 */
import { expect, it } from 'vitest';
import { type GrowthLine, growthLines, materialGroups } from '#tables/balance/growth';
import { LAST_STAGE, MINUTES_A_DAY } from '#tables/balance/levels';
import { Life } from './Life';

it('a new hero wins its first ten stages without waiting', () => {
  const life = new Life();
  while (life.stage <= 10) {
    life.playMinute();
    // Only a lost try fills `waitsFor`, so checking it after each minute catches a defeat that a
    // later victory would wipe out.
    expect(life.waitsFor).toBe('');
  }
  expect(life.minute).toBeLessThanOrEqual(20);
});

it('nobody stands still for a day before the last stage, which takes weeks', () => {
  const life = new Life();
  // The limit of 60 days ends the loop for a hero that is stuck, so the next line fails instead of
  // the test running forever.
  while (life.stage <= LAST_STAGE && life.minute < 60 * MINUTES_A_DAY) life.playMinute();
  expect(life.stage).toBeGreaterThan(LAST_STAGE);
  expect(life.minute).toBeGreaterThan(14 * MINUTES_A_DAY);
  expect(life.longestWait).toBeLessThan(MINUTES_A_DAY);
});

/** The few tiers that are dear take their time. */
const FORTNIGHT = 14;

/**
 * Lines open one after another, so all their steps together say little. What counts for a player is what one way of
 * finding materials brings: a round through its pages is worth the taps every week, and never a chore.
 */
it('each source of materials pays for 20 to 300 steps on the first day, and for some each week until the last ones after 50 days', () => {
  const lines: readonly GrowthLine[] = Object.values(growthLines).filter(paid);
  // `Life` numbers its lines by their place in this array, so `stepsOf(index)` fits the indexes
  // used below.
  const life = new Life(lines);
  /** By day, then by line. */
  const steps: number[][] = [lines.map(() => 0)];
  while (life.minute < 75 * MINUTES_A_DAY) {
    life.playMinute();
    if (life.minute % MINUTES_A_DAY === 0) steps.push(lines.map((_, index) => life.stepsOf(index)));
  }
  // Counts from the end of one day to the end of another: `takenIn(23, 30, …)` covers the seven
  // days 24 to 30.
  const takenIn = (from: number, to: number, counts: (line: GrowthLine) => boolean) =>
    lines.reduce(
      (sum, line, index) => (counts(line) ? sum + steps[to]![index]! - steps[from]![index]! : sum),
      0,
    );

  // `undefined` stands for the paid lines that name no dungeon.
  for (const source of [undefined, ...materialGroups]) {
    const isOfSource = ({ dungeon }: GrowthLine) => dungeon === source;
    const firstDay = takenIn(0, 1, isOfSource);
    expect(firstDay, source).toBeGreaterThan(20);
    expect(firstDay, source).toBeLessThan(300);
    expect(takenIn(23, 30, isOfSource), source).toBeGreaterThanOrEqual(7);
  }
  for (const [index, { tracks, steps: most }] of lines.entries()) {
    const end = steps.findIndex((day) => day[index] === tracks * most);
    // Day 15 is compared with day 1, day 16 with day 2, and so on until the line is full.
    for (let day = FORTNIGHT + 1; day <= end; day++) {
      expect(steps[day]![index], `line ${index}, day ${day}`).toBeGreaterThan(
        steps[day - FORTNIGHT]![index]!,
      );
    }
  }
  const takesSteps = (day: number) => takenIn(day - 1, day, () => true) > 0;
  expect(steps.findLastIndex((_, day) => day > 0 && takesSteps(day))).toBeGreaterThan(50);
});

it('what monsters leave half of is found in dungeons, too', () => {
  const lines: [string, GrowthLine][] = Object.entries(growthLines);
  const halved = lines.filter(([, line]) => paid(line) && line.ofMonsters === undefined);
  expect(halved.filter(([, { dungeon }]) => !dungeon).map(([name]) => name)).toEqual([]);
});

const paid = (line: GrowthLine) => line.material !== undefined;
