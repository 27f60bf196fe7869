/**
 * `npm run bench [group…]` prints the time of the game's code divided by that of a well-known library for the same
 * task.
 * A group is a file `<group>.bench.ts` whose function of the same name returns the results.
 */
import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { prepareTables } from '#tools/prepare';

// The game's log would hide the results.
console.info = () => {};

const wanted = process.argv.slice(2);
const groups = readdirSync(new URL('.', import.meta.url))
  .filter((file) => file.endsWith('.bench.ts'))
  .map((file) => file.slice(0, -'.bench.ts'.length));

const [group, ...others] = wanted.length > 0 ? wanted : groups;
if (others.length > 0) {
  // Each group has a process of its own, because some replace global functions such as `Date.now`.
  for (const name of [group!, ...others]) runAlone(name);
} else {
  await measure(group!);
}
process.exit();

function runAlone(name: string): void {
  const script = fileURLToPath(import.meta.url);
  const { status } = spawnSync(process.execPath, [...process.execArgv, script, name], {
    stdio: 'inherit',
  });
  if (status !== 0) process.exitCode = 1;
}

async function measure(name: string): Promise<void> {
  if (!groups.includes(name)) {
    throw new Error(`Unknown group "${name}". Available: ${groups.join(', ')}`);
  }
  await prepareTables();
  const bench = await import(`./${name}.bench.ts`);
  const figures: Record<string, number> = await bench[name]();
  for (const [figure, ratio] of Object.entries(figures)) {
    console.log(`${name} ${figure} ${ratio.toFixed(2)}`);
  }
}
