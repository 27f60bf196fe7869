/** Generates the list of UI packages. Every `NAME.layout.ts` below `src/` is the package "NAME". */
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Plugin } from 'vite';

const source = fileURLToPath(new URL('../src/', import.meta.url));
const list = `${source}layouts/packages.generated.ts`;
const ENDING = '.layout.ts';
/**
 * Shared layouts that are also UI packages, because other code refers to their components by addresses such as
 * "ui://lib/itembg3".
 */
const shared = ['layouts/lib.ts', 'layouts/libbasic.ts'];

/** Returns the files of all UI packages, relative to `src/`. */
export function layoutFiles(): string[] {
  const files = readdirSync(source, { recursive: true, encoding: 'utf8' });
  const own = files.filter((file) => file.endsWith(ENDING));
  return [...shared, ...own.map((file) => file.replaceAll('\\', '/'))];
}

/** Writes the list of packages. The game loads a package when it opens the first screen that uses it. */
export function listLayouts(): void {
  const lines = layoutFiles().map((file) => {
    const [name] = basename(file).split('.');
    return `  ${name}: () => import('../${file.slice(0, -'.ts'.length)}'),\n`;
  });
  const text = `// Written by tools/layouts.ts\nexport const packages = {\n${lines.sort().join('')}};\n`;
  // Write the list only if it has changed, because Vite reloads open pages whenever the file is written.
  if (!existsSync(list) || readFileSync(list, 'utf8') !== text) writeFileSync(list, text);
}

/** Updates the list of UI packages when a layout is added or deleted while `npm start` runs. */
export const watchLayouts: Plugin = {
  name: 'watch-layouts',
  configureServer({ watcher }) {
    listLayouts();
    const changed = (file: string) => file.endsWith(ENDING) && listLayouts();
    watcher.on('add', changed).on('unlink', changed);
  },
};
