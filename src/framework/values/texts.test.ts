/*
 * Checks the text helpers: filling placeholders, padding, splitting, hashing, measuring and
 * comparing versions.
 */
import { describe, expect, it } from 'vitest';
import {
  cnLength,
  getRealLength,
  hash,
  regSubHandler,
  string2Array,
  substitute,
  trueLength,
  versionCompare,
  zeroize,
} from './texts';

describe('substitute', () => {
  // Registered while the tests are collected, so the handler exists before the first case runs.
  regSubHandler('double', (value) => Number(value) * 2);

  // A list or a record as the only argument supplies the values itself. Inserted text is not
  // searched again: a value of "{1}" stays. Placeholders without a value remain, and an unknown
  // handler leaves the value unchanged.
  it.each([
    ['技能还在CD中{0}', [3], '技能还在CD中3'],
    ['{0}:{1}', ['a'], 'a:{1}'],
    ['{0}:{1}', [0, ''], '0:'],
    ['{0} {name}', [{ name: 'x' }], '{0} x'],
    ['{0}{1}', [['a', null]], 'anull'],
    ['{0}', [null], '{0}'],
    ['{0}', [/x/], '{0}'],
    ['{0}', [], '{0}'],
    ['{0}{1}', ['{1}', 'b'], '{1}b'],
    ['{%double%0} {%unknown%0} {%double%1}', [4], '8 4 {%double%1}'],
  ])('replaces the placeholders in %s with %j', (text, values, filled) => {
    expect(substitute(text, ...values)).toBe(filled);
  });
});

it.each([
  [7, undefined, '07'],
  [45, 3, '045'],
  ['1234', 2, '1234'],
])('pads the number %s with leading zeros to a width of %s digits', (value, width, text) => {
  // The width is a minimum, so longer numbers are not cut.
  expect(zeroize(value, width)).toBe(text);
});

it.each([
  [
    '100:200|1.5:x',
    true,
    [
      [100, 200],
      ['1.5', 'x'],
    ],
  ],
  ['1:2', false, ['1', '2']],
])('splits the text %s into lists', (text, numbers, lists) => {
  // Only whole numbers are converted here: "1.5" stays a text.
  expect(string2Array(text, numbers)).toEqual(lists);
});

it('calculates a hash of a text', () => {
  // The second value follows from 5381 by multiplying by 33 and adding each character code:
  // 177670, 5863208, 193485963.
  expect([hash(''), hash('abc')]).toEqual([5381, 193485963]);
  expect(hash('a long text that overflows')).toBeGreaterThan(0);
});

it('measures the length of a text with Chinese characters counted as two', () => {
  expect([cnLength('中文a'), trueLength('中文a'), getRealLength('中文a')]).toEqual([2, 5, 5]);
  expect([trueLength('é가'), getRealLength('é가'), getRealLength(undefined)]).toEqual([2, 3, 0]);
});

// Parts compare as numbers, so 2 comes before 10. A missing part counts as 0.
it.each([
  ['1.0', '', 1],
  ['', '1.0', -1],
  ['2', '10', -1],
  ['1.2', '1.2.0', 0],
  ['1.2', '1.2.1', -1],
  ['1.x.3', '1.5.2', 1],
])('compares version %s with %s', (version, other, order) => {
  expect(versionCompare(version, other)).toBe(order);
});
