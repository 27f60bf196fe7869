import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** What an open page compares at each new login, and what it compares with. */
const files = ['version.json', 'config/game.json'];

/**
 * Gives a site's code and tables a version of their own. A page that was open while the site changed begins anew by it:
 * the files that it would still fetch are gone.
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
