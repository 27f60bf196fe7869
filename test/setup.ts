import './canvas';
import './navigator';
import { afterEach } from 'vitest';
import { faults } from '#engine/faults';

/** Errors that the game has caught and reported. They make the current test fail. */
const unexpected: unknown[] = [];
faults.report = (error) => {
  unexpected.push(error);
};

afterEach(() => {
  const found = unexpected.splice(0);
  // Rethrown, because the original error shows its position in the code.
  if (found.length > 0) throw found[0];
});
