import { afterEach, expect, it, vi } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import { bed } from '../../test/gameBed';
import { TirelessPlayer } from '../../test/player/TirelessPlayer';

const MINUTES = Number(process.env.MINUTES ?? 15);
/** Whoever waits longer for anything has lost the way. */
const LONGEST_WAIT = 120;

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('somebody who only taps what the game points at gets on and on', async () => {
  await bed.start();
  bed.startWholeServer();
  await bed.until(() => bed.isOpen(ScreenId.CREATE_ROLE));
  bed.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  await bed.until(() => bed.core.isLogin && bed.core.currentMap);

  const player = new TirelessPlayer();
  const log: string[] = [];
  let before = '';
  let waited = 0;
  for (let second = 0; second < 60 * MINUTES && waited < LONGEST_WAIT; second++) {
    bed.pass(1000);
    await new Promise((turn) => setImmediate(turn));
    player.act();
    const { progress } = player;
    waited = progress === before ? waited + 1 : 0;
    before = progress;
    if (second % 30 > 0) continue;
    log.push(`${second} s: ${progress}: ${player.diary.splice(0).join(', ')}`);
  }
  if (process.env.MINUTES) process.stderr.write(`${log.join('\n')}\n`);
  expect(waited, log.slice(-6).join('\n')).toBeLessThan(LONGEST_WAIT);
  expect(bed.faults).toEqual([]);
}, 600_000);
