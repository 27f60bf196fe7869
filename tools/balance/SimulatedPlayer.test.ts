/*
 * Checks the balance of growth by letting simulated heroes play for days or weeks and comparing
 * their progress with fixed limits. Some tests drive `SimulatedPlayer` themselves, and one reads
 * the daily totals that `ProgressLog` collects. The last needs no simulation, only the growth
 * table.
 */
import { expect, it } from 'vitest';
import type { GrowthLine } from '#tables/balance/GrowthLine';
import { growthLines } from '#tables/balance/growth';
import { LAST_STAGE, MINUTES_A_DAY } from '#tables/balance/levels';
import { ProgressLog } from './ProgressLog';
import { casualPlayer } from './players';
import { SimulatedPlayer } from './SimulatedPlayer';

it('a simulated player wins the first ten stages without training in between', () => {
  const life = new SimulatedPlayer();
  while (life.stage <= 10) {
    life.playMinute();
    expect(life.waitsFor).toBe('');
  }
  expect(life.minute).toBeLessThanOrEqual(20);
});

it('a simulated player makes progress every day until the last stage, which takes weeks', () => {
  const life = new SimulatedPlayer();
  // The default player plays `MINUTES_A_DAY` each day, so minutes convert to days here. The bound
  // of 60 days stops a hero that never gets through.
  while (life.stage <= LAST_STAGE && life.minute < 60 * MINUTES_A_DAY) life.playMinute();
  expect(life.stage).toBeGreaterThan(LAST_STAGE);
  expect(life.minute).toBeGreaterThan(14 * MINUTES_A_DAY);
  expect(life.longestWait).toBeLessThan(MINUTES_A_DAY);
});

/** Combines the hero's attributes into one number, with which two players can be compared. */
const worthOf = ({ strength: { hp, atk, def } }: SimulatedPlayer): number =>
  hp / 30 + atk + 2 * def;

it('a simulated player who has bought the first privilege card has a noticeable but limited advantage', () => {
  // Both players share habits and random seed, so the card is the only difference they start with.
  const [free, paying] = [casualPlayer, { ...casualPlayer, hasCard: true }].map(
    (player) => new SimulatedPlayer(player),
  );
  for (let day = 1; day <= 14; day++) {
    free!.playDay();
    paying!.playDay();
    const lead = worthOf(paying!) / worthOf(free!);
    // Checked after each day, so the card must already show on the first one.
    expect(lead).toBeGreaterThan(1.01);
    expect(lead).toBeLessThan(1.2);
  }
});

it('a simulated player upgrades hundreds of times on the first day and dozens of times after a month', () => {
  // The log plays all its days at once when it is created. It needs more than 75 of them, or the
  // upper limit for `lastStep` could never be exceeded.
  const diary = new ProgressLog(80);
  const within = (value: number, least: number, most: number) => {
    expect(value).toBeGreaterThanOrEqual(least);
    expect(value).toBeLessThanOrEqual(most);
  };
  within(diary.stepsOn(1), 300, 400);
  within(diary.stepsOn(30), 20, 30);
  within(diary.lastStep, 50, 75);
  expect(diary.longestPause.days, diary.longestPause.line).toBeLessThan(7);
  expect(diary.firstToEnd.day, diary.firstToEnd.line).toBeGreaterThanOrEqual(50);
});

it('materials for upgrades of which monsters drop only a half can also be found in dungeons', () => {
  const lines: [string, GrowthLine][] = Object.entries(growthLines);
  const halved = lines.filter(([, line]) => line.material && line.ofMonsters === undefined);
  // Comparing names instead of a count makes a failure list the lines that have no dungeon.
  expect(halved.filter(([, { dungeon }]) => !dungeon).map(([name]) => name)).toEqual([]);
});
