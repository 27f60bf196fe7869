import './canvas';
import './navigator';
import { afterEach, expect } from 'vitest';
import { faults } from '#engine/faults';

/** Faults that are caught so that the game goes on must not pass a test unseen. */
const unexpected: unknown[] = [];
faults.report = (error) => {
  unexpected.push(error);
};

afterEach(() => {
  expect(unexpected.splice(0), 'faults that the test did not expect').toEqual([]);
});
