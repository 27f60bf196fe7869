import { expect, it } from 'vitest';
import { idleItems } from './checkItems';
import { createWorld } from './index';

/** Their features are still to come, and take them off this list. */
const withoutSource = {
  10401: 'points of a camp',
  10701: 'points of the arena',
};

it('every item can be got and is good for something', () => {
  expect(idleItems(createWorld())).toEqual({
    withoutSource: Object.keys(withoutSource),
    withoutUse: [],
  });
});
