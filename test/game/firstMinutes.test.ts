import { expect, it } from 'vitest';
import { bed } from '../gameBed';
import { TirelessDays } from '../player/TirelessDays';

/** Minutes of the test. `npm run play` continues for two weeks. */
const MINUTES = 20;

it("a player who only follows the game's hints makes steady progress", async () => {
  await bed.enterAsNewPlayer();
  const story: string[] = [];
  const days = new TirelessDays(1, (line) => story.push(line));
  await days.play(MINUTES);
  expect(days.complaint, story.slice(-6).join('\n')).toBeUndefined();
}, 1_200_000);
