import { expect, it, vi } from 'vitest';
import { bed } from '../gameBed';

/** Milliseconds for a frame on fast and very slow phones. */
const FRAMES = [16, 66, 120];
const MINUTES = Number(process.env.MINUTES ?? 6);
const LONGEST_REST = 10;
const FIELDS = [1001, 1002, 1003];

it('a living hero is never idle for more than ten seconds, at any frame rate, after deaths and on new maps', async () => {
  await bed.enterAsNewPlayer();
  const { game } = bed.server!;
  const [player] = game.players.online;
  const answer = vi.spyOn(game, 'answer');

  let rest = 0;
  let longestRest = 0;
  let before = '';
  for (let second = 1; second <= 60 * MINUTES; second++) {
    await bed.live(1000, FRAMES[Math.floor(second / 60) % FRAMES.length]);
    // From time to time, leaves the hero one hit point, so that the next attack kills it.
    const hero = game.maps.heroOf(player!)!;
    if (second % 70 === 0 && hero.isAlive) hero.hp = 1;
    if (second % 110 === 0) game.maps.toField(player!, FIELDS[second % FIELDS.length]);
    const { unit } = bed.core.unitEntity!;
    // Number of steps and attacks that the client has sent to the server.
    const told = answer.mock.calls.filter(([, cmd]) => cmd > 1200 && cmd < 1400).length;
    const now = `${unit?.x} ${unit?.y} ${told}`;
    rest = unit && unit.hp > 0 && now === before ? rest + 1 : 0;
    before = now;
    longestRest = Math.max(longestRest, rest);
  }
  expect(longestRest).toBeLessThanOrEqual(LONGEST_REST);
}, 600_000);
