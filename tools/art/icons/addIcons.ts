import { execFileSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

const collection = '@iconify-json/fluent-emoji@1.2.7';
const extract = new URL('./fluent.json', import.meta.url);

interface IconSet {
  icons: Record<string, { body: string }>;
  aliases?: Record<string, { parent: string }>;
}

/**
 * Copies the given icons from the full collection, which has 100 MB, into `fluent.json`, which belongs to the project.
 */
export function addIcons(names: string[]): void {
  const set = fetchCollection();
  const icons: Record<string, string> = existsSync(extract)
    ? JSON.parse(readFileSync(extract, 'utf8'))
    : {};
  for (const name of names) {
    const icon = set.icons[name] ?? set.icons[set.aliases?.[name]?.parent ?? ''];
    if (!icon) throw new Error(`The collection has no icon "${name}"`);
    icons[name] = icon.body;
  }
  const lines = Object.keys(icons)
    .sort()
    .map((name) => `${JSON.stringify(name)}: ${JSON.stringify(icons[name])}`);
  writeFileSync(extract, `{\n${lines.join(',\n')}\n}\n`);
}

function fetchCollection(): IconSet {
  const folder = join(tmpdir(), 'colourful-icons');
  const file = join(folder, 'node_modules/@iconify-json/fluent-emoji/icons.json');
  if (!existsSync(file)) {
    execFileSync('npm', ['install', '--prefix', folder, '--no-audit', '--no-fund', collection], {
      stdio: 'inherit',
      shell: process.platform === 'win32',
    });
  }
  return JSON.parse(readFileSync(file, 'utf8'));
}
