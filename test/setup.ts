import './canvas';
import './navigator';
import { afterEach } from 'vitest';
import { faults } from '#engine/faults';

/** Faults that are caught so that the game goes on must not pass a test unseen. */
const unexpected: unknown[] = [];
faults.report = (error) => {
  unexpected.push(error);
};

afterEach(() => {
  const found = unexpected.splice(0);
  // Thrown itself, the first one shows the line where it arose.
  if (found.length > 0) throw found[0];
});
