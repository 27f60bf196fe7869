/**
 * Prints our time by that of a well-known library doing the same in the same run: `npm run bench [group]`.
 * A group is a file `<group>.bench.ts` whose function of that name gives its figures.
 */
import { readdirSync } from 'node:fs';
import { prepareTables } from '#tools/prepare';

// The game's own log would stand between the figures.
console.info = () => {};

const wanted = process.argv.slice(2);
const groups = readdirSync(new URL('.', import.meta.url))
  .filter((file) => file.endsWith('.bench.ts'))
  .map((file) => file.slice(0, -'.bench.ts'.length));

await prepareTables();
for (const group of wanted.length > 0 ? wanted : groups) {
  if (!groups.includes(group))
    throw new Error(`no group "${group}"; there are ${groups.join(', ')}`);
  const bench = await import(`./${group}.bench.ts`);
  const figures: Record<string, number> = await bench[group]();
  for (const [name, ratio] of Object.entries(figures))
    console.log(`${group} ${name} ${ratio.toFixed(2)}`);
}
process.exit();
