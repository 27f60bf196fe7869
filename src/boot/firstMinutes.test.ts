import { afterEach, expect, it, vi } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import { bed } from '../../test/gameBed';
import { TirelessPlayer } from '../../test/player/TirelessPlayer';

/** Another player: other finds, other luck. */
const SEED = Number(process.env.SEED ?? 1);
const MINUTES = Number(process.env.MINUTES ?? 15);
/** Whoever waits longer for anything has lost the way. */
const LONGEST_WAIT = 120;

afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('somebody who only taps what the game points at gets on and on', async () => {
  vi.spyOn(Math, 'random').mockImplementation(dice(SEED));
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

function dice(seed: number): () => number {
  let last = seed;
  return () => {
    last = (last * 48271) % 0x7fffffff;
    return last / 0x7fffffff;
  };
}
