import { expect, it } from 'vitest';
import { nextBoundary } from '#tables/boss/worldBossTimes';
import { furyOf, passedMarks } from './fury';

it.each([
  [0.9, 0, 0.5],
  [0.65, 1, 0.5],
  [0.1, 3, 0.5],
  [0.2, 3, 0],
])('at %f of its hit points a boss has passed %i marks', (ratio, passed, fury) => {
  const marks = [0.8, 0.5, 0.2];
  expect(passedMarks(marks, ratio)).toHaveLength(passed);
  expect(furyOf(marks, passed, ratio)).toBeCloseTo(fury);
});

const at = (day: number, hour: number, minute = 0) =>
  new Date(2026, 4, day, hour, minute).getTime();

it.each([
  ['before the first start', at(20, 9), at(20, 12, 30), false],
  ['a moment before a start', at(20, 20) - 1, at(20, 20), false],
  ['at a start', at(20, 20), at(20, 20, 20), true],
  ['after the last opening', at(20, 20, 20), at(21, 12, 30), false],
])('the world boss %s', (_, now, time, isOpen) => {
  const starts = [
    [12, 30],
    [20, 0],
  ] as const;
  expect(nextBoundary(now, starts, 20 * 60_000)).toEqual({ time, isOpen });
});
