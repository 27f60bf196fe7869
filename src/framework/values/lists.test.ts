/*
 * Checks the list helpers, which change the list they are given, so later expectations depend on
 * earlier calls.
 */
import { expect, it } from 'vitest';
import { appendTo, cloneTo, doSort, multiSort, pushOnce, remove } from './lists';

it('copies and extends lists, adds a value only if it is missing, and removes a value', () => {
  const list = [1, 2, 2];
  const target = [9, 9, 9, 9];
  cloneTo(list, target);
  expect(target).toEqual([1, 2, 2]);
  // Source and target are the same list. The count is read before the loop, which would otherwise
  // never end.
  appendTo(target, target);
  expect(target).toEqual([1, 2, 2, 1, 2, 2]);
  expect([pushOnce(list, 2), pushOnce(list, 5), remove(list, 2), remove(list, 7)]).toEqual([
    1,
    3,
    true,
    false,
  ]);
  expect(list).toEqual([1, 2, 5]);
});

it('sorts lists of numbers, and of records by a numeric field', () => {
  expect(doSort([10, 9, 2])).toEqual([2, 9, 10]);
  expect(doSort([{ time: 1 }, { time: 3 }], 'time', true)).toEqual([{ time: 3 }, { time: 1 }]);
});

// A missing `type` counts as 0 next to a number, so "older" and "newer" tie there and `addTime`
// decides.
it.each([
  ['a direction for each field', [false, true], ['newer', 'older', 'typed']],
  ['one direction for all fields', true, ['typed', 'newer', 'older']],
  ['ascending order for fields without a direction', [true], ['typed', 'older', 'newer']],
] as const)('sorts records by several fields, with %s', (_, flags, order) => {
  const mails: { name: string; type?: number; addTime: number }[] = [
    { name: 'typed', type: 1, addTime: 9 },
    { name: 'older', addTime: 1 },
    { name: 'newer', type: 0, addTime: 2 },
  ];
  expect(multiSort(mails, ['type', 'addTime'], flags).map((mail) => mail.name)).toEqual(order);
});

// null against "a", and "a" against 5, give NaN, which ends the comparison as a tie. If `next`
// were reached, it would reverse the rows.
it("keeps the order of records whose fields can't be compared", () => {
  const rows = [
    { key: null, next: 2 },
    { key: 'a', next: 1 },
    { key: 5, next: 0 },
  ];
  // Sorts a copy, because sorting in place would also change the expected list.
  expect(multiSort([...rows], ['key', 'next'])).toEqual(rows);
});
