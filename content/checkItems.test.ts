import { expect, it } from 'vitest';
import { idleItems } from './checkItems';
import { createWorld } from './index';

it('every item can be got and is good for something', () => {
  expect(idleItems(createWorld())).toEqual({ withoutSource: [], withoutUse: [] });
});
