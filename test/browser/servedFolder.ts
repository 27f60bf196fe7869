import { existsSync, statSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import type { Plugin } from 'vite';

const types: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.css': 'text/css',
};

/** Has a site serve the files of a folder before its own. */
export const servedFolder = (folder: string): Plugin => ({
  name: 'served-folder',
  configureServer({ middlewares }) {
    middlewares.use(async (request, response, next) => {
      const { pathname } = new URL(request.url!, 'http://site');
      const file = join(folder, pathname === '/' ? 'index.html' : pathname);
      if (!existsSync(file) || !statSync(file).isFile()) return next();
      response.setHeader('Content-Type', types[extname(file)] ?? 'application/octet-stream');
      response.end(await readFile(file));
    });
  },
});
