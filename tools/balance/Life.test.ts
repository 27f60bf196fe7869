import { expect, it } from 'vitest';
import type { GrowthLine } from '#tables/balance/growth';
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

it('the steps of a line are many on the first day and few after a month', () => {
  const stones: GrowthLine = {
    gain: 1,
    opens: 7,
    material: '10002',
    tracks: 8,
    steps: 100,
    price: (step) => step * (1 + Math.floor(step / 10)),
    supply: (level) => 800 * (1 + level / 10),
  };
  const life = new Life([stones]);
  const steps: number[] = [];
  while (life.minute < 30 * MINUTES_A_DAY) {
    life.playMinute();
    if (life.minute % MINUTES_A_DAY === 0) steps.push(life.stepsOf(0));
  }
  expect(steps[0]).toBeGreaterThan(100);
  expect(steps[29]! - steps[28]!).toBeLessThan(20);
  expect(steps[29]! - steps[28]!).toBeGreaterThan(0);
});
