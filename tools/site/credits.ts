import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('../..', import.meta.url));
/** Packages with the fonts of titles and pictures. */
const fonts = ['@fontsource/lilita-one', '@fontsource/ma-shan-zheng'];

/** Returns the credits from the README, followed by the licences of all packages that contain the given modules. */
export function creditsFor(modules: readonly string[]): string {
  const used = modules.flatMap(
    (path) => /node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(path)?.[1] ?? [],
  );
  const packages = [...new Set([...used, ...fonts])].sort();
  return [readmeCredits(), ...packages.map(licenceOf)].join('\n\n');
}

function readmeCredits(): string {
  const [, credits] = readFileSync(join(root, 'README.md'), 'utf8').split('## Credits');
  return credits!.trim();
}

function licenceOf(name: string): string {
  const folder = join(root, 'node_modules', name);
  const { version, license } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'));
  const file = readdirSync(folder).find((each) => /^licen[cs]e/i.test(each));
  const text = file ? readFileSync(join(folder, file), 'utf8').trim() : `Licence: ${license}`;
  return `---- ${name} ${version}\n\n${text}`;
}
