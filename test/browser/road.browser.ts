import { afterAll, beforeAll, expect, it } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import { LocalGame } from '#tools/site/LocalGame';
import { openSite, type Site } from './browser';
import { builtGame } from './builtGame';
import { FastClock } from './fastClock';
import { GamePage } from './GamePage';

/** The milestone of the start. */
const STORY_OVER = 24;

const local = new LocalGame({});
const clock = new FastClock(8, local);
let site: Site;

beforeAll(async () => {
  await local.startServer();
  site = await openSite([local.plugin, await builtGame()]);
}, 120_000);
afterAll(async () => {
  await site.close();
  await local.gameServer.stop();
  clock.stop();
});

it('a new player sees the old battle, and then follows what the game points at through the first tasks', async () => {
  const game = await GamePage.open(site, 'ann', (page) => clock.lead(page));
  await game.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  await game.reach(STORY_OVER);
  await game.onMap();
  await game.play(() => window.game!.player.task > 50);
  expect(site.errors).toEqual([]);
}, 600_000);
