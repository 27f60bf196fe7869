import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/**
 * Files that contain the version. At each login, an open page requests the first one and compares it with the second
 * one, which it has loaded at its start.
 */
const files = ['version.json', 'config/game.json'];

/**
 * Gives a site's code and tables a version. A page that was open while the site changed reloads, because the files that
 * it would still request are gone.
 */
export function writeVersion(folder: string, scripts: readonly string[]): void {
  const hash = createHash('md5').update(scripts.join());
  const tables = join(folder, 'config');
  for (const table of readdirSync(tables).sort()) hash.update(readFileSync(join(tables, table)));
  const build = hash.digest('hex').slice(0, 8);
  for (const file of files) {
    const path = join(folder, file);
    const { version, ...others } = JSON.parse(readFileSync(path, 'utf8'));
    writeFileSync(path, JSON.stringify({ version: `${version}-${build}`, ...others }));
  }
}
