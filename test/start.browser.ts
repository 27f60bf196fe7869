/*
 * Plays a new player's first visit and his return in a browser, with the built game and a local
 * server that start once for the file.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { CREATE_ROLE, SERVER } from '#boot/ids';
import { LocalGame } from '#tools/site/LocalGame';
import { openSite, type Site } from './browser/browser';
import { builtGame } from './browser/builtGame';
import { GamePage } from './browser/GamePage';

const local = new LocalGame();
let site: Site;

beforeAll(async () => {
  await local.startServer();
  site = await openSite([local.plugin, await builtGame()]);
});
afterAll(async () => {
  await site.close();
  await local.gameServer.stop();
});

it('a new player names a hero and comes to the first map; the next time he only starts', async () => {
  const game = await GamePage.open(site, 'ann');
  await game.reach(19);
  // Read before the tap, because the map must later show this same name.
  const name = await game.text(CREATE_ROLE, 'm_txtName');
  await game.tap(CREATE_ROLE, 'm_btnCreate');
  expect(await game.onMap()).toEqual({ name, level: 1, map: 1001 });

  await game.load();
  await game.reach(14);
  await game.tap(SERVER, 'm_btnStart');
  expect(await game.onMap()).toEqual({ name, level: 1, map: 1001 });
  // The first visit did reach 19, so this needs `steps` to cover only the time since `load`.
  expect(game.steps).not.toContain(19);
  expect(site.errors).toEqual([]);
});
