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

const lifetime = (path: string): string => {
  if (path.includes('/assets/')) return 'max-age=31536000, immutable';
  return /index.html$|manifest.json$/.test(path) ? 'no-cache' : 'max-age=60';
};

/** Serves the files of a folder before the site's own, with the headers that the README recommends. */
export const servedFolder = (folder: string): Plugin => ({
  name: 'served-folder',
  configureServer({ middlewares }) {
    middlewares.use(async (request, response, next) => {
      const { pathname } = new URL(request.url!, 'http://site');
      const file = join(folder, pathname === '/' ? 'index.html' : pathname);
      if (!existsSync(file) || !statSync(file).isFile()) return next();
      response.setHeader('Content-Type', types[extname(file)] ?? 'application/octet-stream');
      response.setHeader('Cache-Control', lifetime(file));
      const isPacked =
        /\bbr\b/.test(`${request.headers['accept-encoding']}`) && existsSync(`${file}.br`);
      if (isPacked) response.setHeader('Content-Encoding', 'br');
      response.end(await readFile(isPacked ? `${file}.br` : file));
    });
  },
});
