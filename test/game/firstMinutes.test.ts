import { expect, it, vi } from 'vitest';
import { HOUR } from '#server/rules/Clock';
import { bed } from '../gameBed';
import { TirelessPlayer } from '../player/TirelessPlayer';

/** Who plays, how long on the first day, and for how many days. `npm run play` does the same in a page. */
const { SEED = 1, MINUTES = 20, DAYS = 1 } = process.env;
const MINUTES_OF_LATER_DAYS = 10;
/** Whoever waits longer for anything has lost the way. */
const LONGEST_WAIT = 120;

it('somebody who only taps what the game points at gets on and on', async () => {
  vi.spyOn(Math, 'random').mockImplementation(dice(Number(SEED)));
  await bed.enterAsNewPlayer();

  const player = new TirelessPlayer();
  await play(player, Number(MINUTES));
  for (let day = 2; day <= Number(DAYS); day++) {
    await sleepUntil(day);
    await play(player, MINUTES_OF_LATER_DAYS);
  }
}, 1_200_000);

async function play(player: TirelessPlayer, minutes: number): Promise<void> {
  const log: string[] = [];
  let before = '';
  let waited = 0;
  const isFine = () => waited < LONGEST_WAIT && player.complaints.length === 0;
  for (let second = 0; second < 60 * minutes && isFine(); second++) {
    await bed.live(1000);
    player.act();
    const { progress } = player;
    waited = progress === before ? waited + 1 : 0;
    before = progress;
    if (second % 30 > 0) continue;
    const { day } = bed.server!.game.clock;
    log.push(`day ${day}, ${second} s: ${progress}: ${player.diary.splice(0).join(', ')}`);
  }
  if (process.env.MINUTES) process.stderr.write(`${log.join('\n')}\n`);
  const story = log.slice(-6).join('\n');
  expect(player.complaints, story).toEqual([]);
  expect(waited, story).toBeLessThan(LONGEST_WAIT);
}

/** The hero goes on fighting by itself, and its player comes back in the morning. */
async function sleepUntil(day: number): Promise<void> {
  const { clock, players } = bed.server!.game;
  const connections = bed.sockets.length;
  for (const { session } of players.online) session!.close();
  clock.skip(clock.startOf(day) + 8 * HOUR - clock.now);
  await bed.until(() => bed.sockets.length > connections && players.online.length > 0);
}

/** Another player has other finds and other luck. */
function dice(seed: number): () => number {
  let last = seed;
  return () => {
    last = (last * 48271) % 0x7fffffff;
    return last / 0x7fffffff;
  };
}
