/*
 * Checks date patterns against fixed dates; months are passed counting from 0.
 */
import { expect, it } from 'vitest';
import { format } from './dates';

// `h` shows hour 0 as 12. In `yyy`, only two letters form a token, and the third is copied.
it.each([
  ['[yyyy-MM-dd HH:mm:ss]', '[2024-03-05 00:05:09]'],
  ['yy/M/d h:m:s', '24/3/5 12:5:9'],
  ['yyy', '24y'],
  ['\'day\' d "hh"', 'day 5 hh'],
])('formats a date in universal time with the pattern %s', (pattern, text) => {
  expect(format(new Date(Date.UTC(2024, 2, 5, 0, 5, 9)), pattern)).toBe(text);
});

it('formats a date in local time on request', () => {
  expect(format(new Date(2024, 11, 31, 23, 59), 'yyyy-MM-dd hh:mm', true)).toBe('2024-12-31 11:59');
});
