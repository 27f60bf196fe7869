import { expect, it } from 'vitest';
import { bed } from '../gameBed';
import { TirelessDays } from '../player/TirelessDays';

/** `npm run play` goes on for a fortnight. */
const MINUTES = 20;

it('somebody who only taps what the game points at gets on and on', async () => {
  await bed.enterAsNewPlayer();
  const story: string[] = [];
  const days = new TirelessDays(1, (line) => story.push(line));
  await days.play(MINUTES);
  expect(days.complaint, story.slice(-6).join('\n')).toBeUndefined();
}, 1_200_000);
