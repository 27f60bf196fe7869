/** Runs all checks that must pass before a change lands. */
import { spawnSync } from 'node:child_process';
import { checkLayers } from './layers';
import { prepare } from './prepare';

const steps: [title: string, command: string, ...args: string[]][] = [
  ['format and lint', 'biome', 'check', '--error-on-warnings'],
  ['types', 'tsc'],
  ['unit tests', 'vitest', 'run', '--project', 'unit'],
  ['browser runs', 'vitest', 'run', '--project', 'browser'],
];

/**
 * File with the measures of the pictures, which painting updates. It should be committed, because the first start of a
 * fresh clone uses it.
 */
const MEASURES = 'tools/art/measures.json';

/** Returns whether a file has changed since the last commit. */
function hasChanged(file: string): boolean {
  return spawnSync('git', ['diff', '--quiet', 'HEAD', '--', file]).status === 1;
}

function fail(title: string): never {
  console.error(`\n✗ ${title}`);
  process.exit(1);
}

await prepare();

const faults = checkLayers();
if (faults.length > 0) {
  console.error(faults.join('\n'));
  fail('imports between folders');
}

for (const [title, command, ...args] of steps) {
  console.log(`\n— ${title}`);
  const { status } = spawnSync('npx', ['--no-install', command, ...args], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  if (status !== 0) fail(title);
}
console.log('\n✓ all checks passed');
// Only a reminder, not an error: the checks have already used the new sizes, and on another system a soft edge may be
// painted a pixel shorter.
if (hasChanged(MEASURES))
  console.warn(`! Please commit ${MEASURES}: the pictures have other measures now.`);
