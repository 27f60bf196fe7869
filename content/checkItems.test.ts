/*
 * Builds the world and expects `idleItems` to return two empty lists.
 */
import { expect, it } from 'vitest';
import { idleItems } from './checkItems';
import { createWorld } from './index';

it('every item of the game can be obtained and used', () => {
  expect(idleItems(createWorld())).toEqual({ withoutSource: [], withoutUse: [] });
});
