import type { Plugin } from 'vite';
import { beforeAll, expect, it } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import { LocalGame } from '#tools/site/LocalGame';
import { openSite } from './browser';
import { builtGame } from './builtGame';
import { GamePage } from './GamePage';
import { type Harm, WeakLine } from './WeakLine';

const harms: Harm[] = ['refuse', 'cut', 'delay', 'silence'];
/** More of them show more: `SEEDS=30 npx vitest run --project browser test/browser/badLine`. */
const seeds = Array.from({ length: Number(process.env.SEEDS ?? 3) }, (_, index) => index + 1);

/** The page keeps no connection open, so that each request meets its own fate. */
const singleConnections: Plugin = {
  name: 'single-connections',
  configureServer({ middlewares }) {
    middlewares.use((_, response, next) => {
      response.shouldKeepAlive = false;
      next();
    });
  },
};

let built: Plugin;
beforeAll(async () => {
  built = await builtGame();
}, 120_000);

it.concurrent.each(seeds)(
  'on a line that harms every third connection, tapping what shows leads to the map (%i)',
  async (seed) => {
    const line = new WeakLine({ harm: harmBySeed(seed) });
    const local = new LocalGame();
    await local.startServer();
    local.port = await line.to(local.port);
    const site = await openSite([singleConnections, local.plugin, built]);
    const port = await line.to(Number(new URL(site.url).port));
    const game = await GamePage.visit(site, `http://localhost:${port}/`, 'ann');
    await game.tapWhatShows([ScreenId.SERVER, 'm_btnStart'], [ScreenId.CREATE_ROLE, 'm_btnCreate']);
    const { name } = await game.onMap();
    expect(name).toBe(local.roles.find('open-ann', 1)?.role.name);
    await site.close();
    await local.gameServer.stop();
    line.close();
  },
  600_000,
);

/** A number between 0 and 1 that depends on nothing but the text. */
function drawFor(text: string): number {
  let hash = 2166136261;
  for (const letter of text) hash = Math.imul(hash ^ letter.charCodeAt(0), 16777619);
  hash = Math.imul(hash ^ (hash >>> 15), 0x2c1b3c6d);
  hash = Math.imul(hash ^ (hash >>> 12), 0x297a2d39);
  return ((hash ^ (hash >>> 15)) >>> 0) / 2 ** 32;
}

/** Harms one connection in three. Which, and how, depends on what it asks for and how often that was asked for. */
function harmBySeed(seed: number): (request: string) => Harm | undefined {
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
