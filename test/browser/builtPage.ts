import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build, type Plugin } from 'vite';

const root = fileURLToPath(new URL('../..', import.meta.url));
const types: Record<string, string> = { '.html': 'text/html', '.js': 'text/javascript' };

/** Has a site serve one of its pages as players get it: bundled and made small. It opens faster, too. */
export async function builtPage(html: string): Promise<Plugin> {
  const outDir = join(root, '.cache/built', html);
  await build({
    root,
    logLevel: 'error',
    build: { outDir, emptyOutDir: true, rolldownOptions: { input: join(root, html) } },
  });
  return {
    name: 'built-page',
    configureServer({ middlewares }) {
      middlewares.use(async (request, response, next) => {
        const { pathname } = new URL(request.url!, 'http://site');
        const type = types[extname(pathname)];
        const file = join(outDir, pathname);
        if (!type || !existsSync(file)) return next();
        response.setHeader('Content-Type', type);
        response.end(await readFile(file));
      });
    },
  };
}
