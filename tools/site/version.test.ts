import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { writeVersion } from './version';

/** Returns the versions that a site with this code and these tables contains. */
function versionsOf(script: string, table: string): string[] {
  const folder = mkdtempSync(join(tmpdir(), 'site-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  mkdirSync(join(folder, 'config'));
  const files = ['version.json', 'config/game.json'].map((file) => join(folder, file));
  for (const file of files) writeFileSync(file, '{"version":"1.0.0"}');
  writeFileSync(join(folder, 'config/basic.json'), table);
  writeVersion(folder, [script]);
  return files.map((file) => JSON.parse(readFileSync(file, 'utf8')).version);
}

it("a change of the code or of the game's data tables gives the published site a new version", () => {
  const sites = [versionsOf('a', '{}'), versionsOf('b', '{}'), versionsOf('a', '[]')];
  expect(sites.every(([told, own]) => told === own)).toBe(true);
  expect(new Set(sites.flat()).size).toBe(3);
  expect(versionsOf('a', '{}')).toEqual(sites[0]);
});
