/*
 * Exercises the store on real files in a temporary folder: saving and loading, a damaged file,
 * failing writes, and the loss of the claim. A second `Store` on the same file stands for the next
 * run of the server.
 */
import {
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmdirSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { faults } from '#engine/faults';
import { newRole } from '#server/game/boot/newRole';
import { FileClaim } from './FileClaim';
import { Store } from './Store';

let folder: string;
let file: string;

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'roles-'));
  file = join(folder, 'roles.json');
});
afterEach(() => {
  rmSync(folder, { recursive: true, force: true });
  vi.restoreAllMocks();
});

const stored = (id: number) => {
  const role = newRole({ id, name: `云${id}` });
  return { userId: 'ann', serverId: id, role, coin: 5, diamond: 0 };
};

it('restores the roles that it has saved, with the one played last in front', () => {
  const store = new Store(file);
  const first = stored(1);
  // The order goes from [1] to [2, 1] to [1, 2]: adding the same object again moves it instead of
  // duplicating it.
  for (const role of [first, stored(2), first]) store.putFirst(role);
  store.world.camps = { names: ['蜀山'] };
  store.write();
  const again = new Store(file);
  expect([again.worldsOf('ann'), again.world]).toEqual([[1, 2], store.world]);
});

it('renames a damaged file with saved roles and reports it', () => {
  const warning = vi.spyOn(console, 'error').mockImplementation(() => {});
  // Cutting the text after 90 characters leaves incomplete JSON, as an interrupted write would.
  const half = JSON.stringify({ roles: [stored(1)], world: {} }).slice(0, 90);
  writeFileSync(file, half);
  const store = new Store(file);
  expect(store.roles).toEqual([]);
  // This save creates a new file under the old name, and must not touch the renamed one.
  store.putFirst(stored(2));
  store.write();
  const [aside] = readdirSync(folder).filter((name) => name.includes('broken'));
  expect(readFileSync(join(folder, aside!), 'utf8')).toBe(half);
  expect(warning.mock.calls).toEqual([[expect.stringContaining(aside!), expect.any(SyntaxError)]]);
});

it("continues if it can't save the roles, reports it once, and leaves the old file intact", () => {
  const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
  const store = new Store(file);
  store.putFirst(stored(1));
  store.write();
  const before = readFileSync(file, 'utf8');
  // A folder in the place of the temporary file makes writing fail.
  mkdirSync(`${file}.draft`);
  store.putFirst(stored(2));
  store.write();
  // Tries again, since a failed write does not count as written, but must not report the fault a
  // second time.
  store.write();
  expect(readFileSync(file, 'utf8')).toBe(before);
  expect(report).toHaveBeenCalledTimes(1);
  rmdirSync(`${file}.draft`);
  // Nothing has changed since the failure, yet the roles still have to reach the file now that the
  // obstacle is gone.
  store.write();
  expect(new Store(file).roles).toHaveLength(2);
});

it('stops saving once another process has taken over its file', () => {
  const warning = vi.spyOn(console, 'error').mockImplementation(() => {});
  const store = new Store(file, FileClaim.take(file));
  // The lock names this process, which is alive, so even the same process can't claim the file
  // twice.
  expect(FileClaim.take(file)).toBeUndefined();
  store.putFirst(stored(1));
  store.write();
  const before = readFileSync(file, 'utf8');
  // Simulates another process that has taken over the file and has ended since.
  rmSync(`${file}.lock`);
  // A change is needed here: `write` returns before it looks at the claim if the text is the same
  // as last time.
  store.putFirst(stored(2));
  store.write();
  store.write();
  expect(readFileSync(file, 'utf8')).toBe(before);
  expect(warning.mock.calls).toEqual([[expect.stringContaining(file)]]);
});
