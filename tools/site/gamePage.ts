import { readFile } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';
import type { Plugin } from 'vite';
import { bundleScript, pageScripts, pageStyle } from './pageScripts';
import { pathOf } from './pathOf';

const FOLDER = '/resource/scripts/';
const BRIDGE = 'nativeBridge.js';

/**
 * Source files of the start page's scripts, by name. The stand-in for the phone's app (`BRIDGE`) exists only on the
 * development server.
 */
const localScripts: Record<string, string> = {
  ...pageScripts,
  [BRIDGE]: fileURLToPath(new URL('../../server/page/nativeBridge.ts', import.meta.url)),
};
const manifest = JSON.stringify({
  initial: [],
  game: ['src/boot/main.ts', 'src/boot/features.ts'],
});

/** Serves the start page with its scripts on the development server, built again for each request. */
export const gamePage: Plugin = {
  name: 'game-page',

  configureServer({ middlewares }) {
    middlewares.use(async (request, response, next) => {
      const file = await fileOf(pathOf(request)).catch(next);
      if (!file) {
        next();
        return;
      }
      const [type, content] = file;
      response.writeHead(200, { 'content-type': type, 'cache-control': 'no-cache' }).end(content);
    });
  },

  transformIndexHtml(_, { path }) {
    if (path !== '/index.html') return [];
    return [{ tag: 'script', attrs: { src: FOLDER + BRIDGE }, injectTo: 'head-prepend' }];
  },
};

async function fileOf(path: string): Promise<[type: string, content: string] | undefined> {
  if (path === '/manifest.json') return ['application/json', manifest];
  if (!path.startsWith(FOLDER)) return undefined;
  const name = path.slice(FOLDER.length);
  if (name === 'page.css') return ['text/css', await readFile(pageStyle, 'utf8')];
  const entry = localScripts[name];
  return entry ? ['text/javascript', await bundleScript(entry, false)] : undefined;
}
