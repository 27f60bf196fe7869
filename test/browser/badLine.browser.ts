/*
 * Plays the start of the game over connections that fail in a pattern set by a seed. The tests for
 * the seeds run at the same time, each with its own game server, site and weak line, but they
 * share one build.
 */
import type { Plugin } from 'vite';
import { beforeAll, expect, it } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import { LocalGame } from '#tools/site/LocalGame';
import { openSite } from './browser';
import { builtGame } from './builtGame';
import { GamePage } from './GamePage';
import { harmBySeed, singleConnections } from './harm';
import { WeakLine } from './WeakLine';

/** Seeds of the faults. More of them find more: `SEEDS=30 npx vitest run --project browser test/browser/badLine`. */
const seeds = Array.from({ length: Number(process.env.SEEDS ?? 3) }, (_, index) => index + 1);

let built: Plugin;
beforeAll(async () => {
  built = await builtGame();
}, 120_000);

it.concurrent.each(seeds)(
  'a player who taps the visible buttons reaches the map although every third connection fails (random seed %i)',
  async (seed) => {
    const line = new WeakLine({ harm: harmBySeed(seed) });
    const local = new LocalGame({});
    await local.startServer();
    // The right side is evaluated first: the line forwards to the server's real port, and
    // local.port then holds the proxy's.
    local.port = await line.to(local.port);
    const site = await openSite([singleConnections, local.plugin, built]);
    const port = await line.to(Number(new URL(site.url).port));
    const game = await GamePage.visit(site, `http://localhost:${port}/`, 'ann');
    await game.tapWhatShows([ScreenId.SERVER, 'm_btnStart'], [ScreenId.CREATE_ROLE, 'm_btnCreate']);
    const { name } = await game.onMap();
    // Exactly one new role may exist, even if a tap had to be repeated after a failure.
    const made = local.store.roles.filter(({ isNeighbour }) => !isNeighbour);
    expect(made.map(({ role }) => role.name)).toEqual([name]);
    await site.close();
    await local.gameServer.stop();
    line.close();
  },
  600_000,
);
