/*
 * Replaces the random function and the ticker's time to make the drawn names predictable. The
 * lists of names are static and outlast a test, so the order of the tests matters: the first one
 * expects that no list is set yet.
 */
import { afterEach, expect, it } from 'vitest';
import { ticker } from '#engine/time/ticker';
import { NameUtils } from './NameUtils';

afterEach(() => {
  ticker.time = 0;
});

it('builds random hero names from lists of family names and given names', () => {
  const names = new NameUtils(() => 0);
  expect(names.getName(0)).toBeUndefined();

  NameUtils.setNameLib({ a: ['李', '王'], c1: ['长生'], c2: ['青霜', '如雪'] });
  NameUtils.setNameLib({ a: ['叶', '王'] });
  expect([0, 1, 2, 3].map((gender) => names.getName(gender))).toEqual([
    '叶长生',
    '叶青霜',
    '叶',
    undefined,
  ]);
  // 0.99 selects the last entry of each list: with two names, floor(2 * 0.99) is 1.
  names.setRandomFunc(() => 0.99);
  expect(names.getName(1)).toBe('王如雪');
});

it('adds a middle name to a random hero name if the current time is an even number of milliseconds', () => {
  NameUtils.setNameLib({ a: ['李'], b: ['小'], c1: ['生'] });
  const names = new NameUtils();
  const drawn = [2, 3].map((time) => {
    ticker.time = time;
    return names.getName();
  });
  expect(drawn).toEqual(['李小生', '李生']);
});
