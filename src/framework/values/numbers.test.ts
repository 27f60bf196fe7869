/*
 * Checks the range helpers, including a range with swapped ends.
 */
import { expect, it } from 'vitest';
import { between, clamp, random2 } from './numbers';

// In the last row, 5 is first raised to 10 and then limited to 1, so `high` wins.
it.each([
  [5, 1, 10, 5],
  [-5, 1, 10, 1],
  [50, 1, 10, 10],
  [5, 10, 1, 1],
])('clamps %i between %i and %i', (value, low, high, result) => {
  expect(clamp(value, low, high)).toBe(result);
});

it('counts both ends of a range as inside the range', () => {
  expect([0, 1, 2, 3].map((value) => between(value, 1, 2))).toEqual([false, true, true, false]);
});

it('draws random numbers from a range', () => {
  for (let i = 0; i < 50; i++) expect(between(random2(-3, 2), -3, 2)).toBe(true);
});
