import { expect, it } from 'vitest';
import { getRealName } from './getRealName';

it.each([
  ['s12.云起', '云起'],
  ['云起', '云起'],
  ['s1.Hans2000', 'Hans2000'],
  ['Hans2000', 'Hans2000'],
])("removes the server from the player's name %s: %s", (name, realName) => {
  expect(getRealName(name)).toBe(realName);
});
