/*
 * Checks that a level or rebirth of 0 drops out of the text, and that rebirth comes first.
 */
import { expect, it } from 'vitest';
import { CodeUtil } from './CodeUtil';
import { getLimitDes } from './getLimitDes';

it.each([
  [30, 2, '2转30级'],
  [30, 0, '30级'],
  [0, 2, '2转'],
])('describes the required level %i and rebirth %i', (level, rebirth, text) => {
  CodeUtil.regMsgDict({ 6056: '{0}转', 6057: '{0}级' });
  expect(getLimitDes(level, rebirth)).toBe(text);
});
