/*
 * Checks that only an "s" with digits and a dot counts as a prefix: "Hans2000" stays whole.
 */
import { expect, it } from 'vitest';
import { getRealName } from './getRealName';

it.each([
  ['s12.云起', '云起'],
  ['云起', '云起'],
  ['s1.Hans2000', 'Hans2000'],
  ['Hans2000', 'Hans2000'],
])('removes the server prefix from the player name "%s", which leaves "%s"', (name, realName) => {
  expect(getRealName(name)).toBe(realName);
});
