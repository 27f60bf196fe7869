import { expect, it } from 'vitest';
import { idleItems } from './checkItems';
import { createWorld } from './index';

it('every item can be obtained and used', () => {
  expect(idleItems(createWorld())).toEqual({ withoutSource: [], withoutUse: [] });
});
