import { existsSync, statSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Plugin } from 'vite';
import { buildSite } from '#tools/build';

const root = fileURLToPath(new URL('../..', import.meta.url));
const types: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.json': 'application/json',
};

/** Has a site serve the game as players get it, with a script beside it that lets the test look in. */
export async function builtGame(): Promise<Plugin> {
  const outDir = join(root, '.cache/built/game');
  await buildSite(outDir, { lookout: join(root, 'test/browser/lookout.ts') });
  return {
    name: 'built-game',
    configureServer({ middlewares }) {
      middlewares.use(async (request, response, next) => {
        const { pathname } = new URL(request.url!, 'http://site');
        const file = join(outDir, pathname === '/' ? 'index.html' : pathname);
        if (!existsSync(file) || !statSync(file).isFile()) return next();
        response.setHeader('Content-Type', types[extname(file)] ?? '');
        response.end(await readFile(file));
      });
    },
  };
}
