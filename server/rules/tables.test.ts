/*
 * Checks that the decoded tables contain five shops in this order.
 */
import { expect, it } from 'vitest';
import { loadTables } from './tables';

it('knows the shops that clients load after the login', () => {
  expect(Object.values(loadTables().Mall).map((shop) => shop!.position)).toEqual([2, 1, 3, 4, 5]);
});
