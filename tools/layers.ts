/**
 * Checks the imports between the folders of `src/`: each folder imports only from its own row of `layers` and the rows
 * above. The server may use `content/` and the folders up to `world`, but no screen and no tool. `import type` and
 * `import('#world/Unit').Unit` are always allowed, because they vanish from the build.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join, relative } from 'node:path';

const layers = [
  ['engine'],
  ['framework'],
  ['tables'],
  ['world'],
  ['ui'],
  ['pve', 'growth', 'social', 'events'],
  ['boot'],
];
const rank = new Map(layers.flatMap((names, index) => names.map((name) => [name, index] as const)));
const valueImport =
  /^\s*(?:import|export)\s+(?!type\b)(?:[^;]*?from\s+)?'([^']+)'|\bimport\(\s*'([^']+)'(?!\)\.[A-Z])/gm;
/**
 * Vite's function for importing all files that match a pattern. Only `boot` may use it, to collect the game's features.
 */
const GATHERING = 'import.meta.glob';

/** Modules that may be part of both the game and the start page's own scripts */
const sharedByBothBuilds = ['fetchWhole', 'loose', 'pageStorage'].map(
  (name) => `#platform-framework/${name}`,
);

/** Returns whether a file of one folder may import code of another. */
function mayImport(from: string, to: string): boolean {
  if (from === to) return true;
  if (from === 'server') return to === 'content' || canServerUse(to);
  if (from === 'platform-framework' || to === 'platform-framework') return false;
  if (to === 'layouts' || from.endsWith('.ts')) return true;
  if (from === 'layouts') return to === 'engine';
  return (rank.get(to) ?? Number.POSITIVE_INFINITY) <= (rank.get(from) ?? -1);
}

/** Returns whether the server may import from a folder of `src/`. */
const canServerUse = (folder: string): boolean =>
  (rank.get(folder) ?? Number.POSITIVE_INFINITY) <= rank.get('world')!;

/** Returns the forbidden imports of a file. */
export function forbiddenImports(path: string, source: string): string[] {
  const folder = topFolder(path);
  const targets = [...source.matchAll(valueImport)].map((match) => match[1] ?? match[2] ?? '');
  if (source.includes(GATHERING)) targets.push(GATHERING);
  return targets.filter((target) => {
    if (target === GATHERING) return folder !== 'boot';
    if (sharedByBothBuilds.includes(target)) return false;
    if (target.startsWith('#')) return !mayImport(folder, topFolder(target.slice(1)));
    return target.startsWith('.') && !mayImport(folder, topFolder(join(path, '..', target)));
  });
}

/** Returns the top folder of a path. Layout files count as `layouts`, whatever folder they are in. */
const topFolder = (path: string): string =>
  /\.layout(\.ts)?$/.test(path) ? 'layouts' : path.replace(/^src[\\/]/, '').split(/[\\/]/)[0]!;

/** Returns an error message for each forbidden import. */
export const checkLayers = (): string[] => ['src', 'server'].flatMap(faultsBelow);

function faultsBelow(root: string): string[] {
  const faults: string[] = [];
  for (const entry of readdirSync(root, { recursive: true, withFileTypes: true })) {
    if (!entry.isFile() || !entry.name.endsWith('.ts') || entry.name.endsWith('.test.ts')) continue;
    const path = join(entry.parentPath, entry.name);
    const place = root === 'src' ? relative(root, path) : path;
    for (const target of forbiddenImports(place, readFileSync(path, 'utf8'))) {
      faults.push(`${path} may not import ${target}`);
    }
  }
  return faults;
}
