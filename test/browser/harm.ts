import type { Plugin } from 'vite';
import type { Harm } from './WeakLine';

const harms: Harm[] = ['refuse', 'cut', 'delay', 'silence'];

/** Returns a number between 0 and 1 that depends only on the text. */
function drawFor(text: string): number {
  let hash = 2166136261;
  for (const letter of text) hash = Math.imul(hash ^ letter.charCodeAt(0), 16777619);
  hash = Math.imul(hash ^ (hash >>> 15), 0x2c1b3c6d);
  hash = Math.imul(hash ^ (hash >>> 12), 0x297a2d39);
  return ((hash ^ (hash >>> 15)) >>> 0) / 2 ** 32;
}

/**
 * Causes a fault in every third connection on average. The kind of fault depends on the requested file and the number
 * of requests for it.
 */
export function harmBySeed(seed: number): (request: string) => Harm | undefined {
  const asked = new Map<string, number>();
  return (request) => {
    const [, path = ''] = /^GET (\/[^ ?]*)/.exec(request) ?? [];
    const [action = ''] = /c=\w+&a=\w+/.exec(request) ?? [];
    if (path === '/' || path === '/lookout.js') return undefined;
    const count = (asked.get(path + action) ?? 0) + 1;
    asked.set(path + action, count);
    const draw = drawFor(`${seed} ${path}${action} ${count}`);
    return draw < 1 / 3 ? harms[Math.floor(draw * 3 * harms.length)] : undefined;
  };
}

/** Closes each connection after one request, so that every request can have a fault of its own. */
export const singleConnections: Plugin = {
  name: 'single-connections',
  configureServer({ middlewares }) {
    middlewares.use((_, response, next) => {
      response.shouldKeepAlive = false;
      next();
    });
  },
};
