/**
 * Lets a player who never tires play the first week in a page on a fast clock: an hour on the first day, ten minutes on
 * each later one. It tells what the player has reached, and leaves a picture in `screenshots/` where that gets no further.
 */
import { setTimeout as pause } from 'node:timers/promises';
import { ScreenId } from '#framework/core/ScreenId';
import { HOUR } from '#server/rules/Clock';
import { openSite } from '../test/browser/browser';
import { builtGame } from '../test/browser/builtGame';
import { FastClock } from '../test/browser/fastClock';
import { GamePage } from '../test/browser/GamePage';
import { prepare } from './prepare';
import { LocalGame } from './site/LocalGame';

/** A faster clock would make each way to the server and back too long. */
const SPEED = 8;
const DAYS = 7;
const FIRST_MINUTES = 60;
const LATER_MINUTES = 10;

await prepare();
const local = new LocalGame({});
await local.startServer();
const clock = new FastClock(SPEED, local);
const site = await openSite([local.plugin, await builtGame()]);
const player = await GamePage.open(site, 'tireless', (page) => clock.lead(page));
await player.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
await player.onMap();

const { game, sessions } = local.gameServer;

/** The hero goes on fighting by itself, and its player comes back in the morning. */
async function sleepUntil(day: number): Promise<void> {
  const morning = game.clock.startOf(day) + 8 * HOUR;
  await clock.sleep(player.page, morning - game.clock.now, async () => {
    while (sessions.size > 0) await pause(10);
  });
  while (sessions.size === 0) await pause(10);
  await player.onMap();
}

let played = 0;
for (let day = 1; day <= DAYS; day++) {
  if (day > 1) await sleepUntil(day);
  for (let minute = 1; minute <= (day > 1 ? LATER_MINUTES : FIRST_MINUTES); minute++) {
    played++;
    await player.play(`game.player.seconds >= ${60 * played}`);
    const standing = await player.page.evaluate('game.player.standing');
    console.log(`day ${day}, minute ${minute}: ${standing}`);
    if (site.errors.length > 0) throw new Error(site.errors.join('\n'));
  }
}
process.exit();
