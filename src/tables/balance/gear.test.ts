import { expect, it } from 'vitest';
import { GEAR_GRADES, gearAt, gearId, gearParts, levelOfGrade } from './gear';

it('a rare piece of equipment is better than a common one of the next grade, but not than those of much later grades', () => {
  for (let grade = 0; grade < GEAR_GRADES - 4; grade++) {
    for (const [index] of gearParts.entries()) {
      const [now, next, late] = [0, 1, 4].map((step) => levelOfGrade(grade + step));
      expect(gearAt(index + 1, now!, 4)).toBeGreaterThanOrEqual(gearAt(index + 1, next!, 2));
      expect(gearAt(index + 1, now!, 6)).toBeLessThan(gearAt(index + 1, late!, 5));
    }
  }
});

it('a hero gets the best piece that it can wear', () => {
  expect([1, 4, 5, 99, 100].map((level) => gearId(1, level, 2))).toEqual([
    ...['20101', '20101', '20106'],
    ...['20196', '20196'],
  ]);
});
