/*
 * Checks the geometry helpers with small figures whose results can be worked out by hand.
 */
import { expect, it } from 'vitest';
import {
  getArea,
  getCenter,
  getDist,
  getDist2,
  intersects,
  pointDistance,
  pointPolar,
  pointPolarAdd,
} from './geometry';

const square = [
  { x: 0, y: 0 },
  { x: 1, y: 0 },
  { x: 1, y: 1 },
  { x: 0, y: 1 },
];

it('measures the distance between two points, either exactly or between whole pixels', () => {
  // Truncation turns 0.9 and 3.9 into 0 and 3, so the sides are 3 and 4.
  expect(getDist2(0.9, 0, 3.9, 4)).toBe(5);
  // Truncates towards zero: -0.9 counts as 0, whereas rounding down to -1 would give a longer
  // distance.
  expect(getDist({ x: -0.9, y: 0 }, { x: 3, y: 4 })).toBe(5);
  expect(pointDistance({ x: 0.5, y: 0 }, { x: 2, y: 2 })).toBe(2.5);
});

it.each([
  [30, 100, 100, 86, 50],
  [90, 100, 50, 0, 50],
  [180, 100, 50, -100, 0],
])('finds the point of an ellipse at %i°', (angle, rx, ry, x, y) => {
  const point = pointPolar(rx, ry, angle);
  // `toEqual` tells -0 from 0. Adding 0 turns -0 into 0, so the sign of a zero can't fail a case.
  expect([point.x + 0, point.y + 0]).toEqual([x, y]);
  // The sum is truncated as well, so 1.9 adds only 1 to these y values.
  expect(pointPolarAdd({ x: 10, y: 1.9 }, rx, ry, angle)).toEqual({ x: x + 10, y: y + 1 });
});

it('finds the centre and the area of a polygon', () => {
  expect(getCenter(square)).toEqual({ x: 0.5, y: 0.5 });
  // Only the last edge of the square contributes: (0 - 1) × (1 + 1) / 2 is -1. The reverse order
  // flips the sign.
  expect([getArea(square), getArea(square.toReversed()), getArea([])]).toEqual([-1, 1, 0]);
});

it.each([
  ['overlap', 5, true],
  ['share an edge', 10, true],
  ['lie apart', 11, false],
])('checks for an intersection of two rectangles that %s', (_, x, result) => {
  const a = { x: 0, y: 0, width: 10, height: 10 };
  const b = { x, y: 2, width: 3, height: 3 };
  expect([intersects(a, b), intersects(b, a)]).toEqual([result, result]);
});
