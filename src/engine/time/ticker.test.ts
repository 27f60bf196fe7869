/*
 * Plays the part of a display: the stub keeps the callback that the ticker requests, and
 * `runDisplay` calls it with rising times while a mocked `step` counts the game frames. The stub
 * must be in place before `start`. `displayTime` carries on from test to test, because the ticker
 * remembers when its next frame is due.
 */
import { expect, it, vi } from 'vitest';
import { ticker } from './ticker';

let showFrame!: FrameRequestCallback;
vi.stubGlobal('requestAnimationFrame', (callback: FrameRequestCallback) => {
  showFrame = callback;
});
ticker.start();
const step = vi.spyOn(ticker, 'step').mockReturnValue();
let displayTime = 0;

/**
 * Simulates a display for a minute. Returns the number of game frames per second, and the most display frames that were
 * skipped in a row.
 */
function runDisplay(hertz: number) {
  step.mockClear();
  let skipped = 0;
  let mostSkipped = 0;
  for (let frame = 0; frame < 60 * hertz; frame++) {
    const passes = step.mock.calls.length;
    displayTime += 1000 / hertz;
    showFrame(displayTime);
    skipped = step.mock.calls.length > passes ? 0 : skipped + 1;
    mostSkipped = Math.max(mostSkipped, skipped);
  }
  return { passes: step.mock.calls.length / 60, mostSkipped };
}

it.each([
  [30, 30, 0],
  [59.9, 60, 0],
  [60, 60, 0],
  [60.2, 60, 0],
  [75, 60, 1],
  [90, 60, 1],
  [100, 60, 1],
  [120, 60, 1],
  [144, 60, 2],
])(
  'on a display of %d Hz, the game draws %d frames per second and skips at most %d display frames in a row',
  (hertz, rate, mostSkipped) => {
    const result = runDisplay(hertz);
    expect(Math.abs(result.passes - rate)).toBeLessThan(1);
    // At 144 Hz, frames come every 6.94 ms and a game frame is due after 16.67 ms. Those at 6.94
    // and 13.89 ms are more than 2 ms early, so two are skipped and the one at 20.83 ms is used.
    expect(result.mostSkipped).toBe(mostSkipped);
  },
);

it('continues at normal speed after a page was in the background, without making up for missed frames', () => {
  displayTime += 3_600_000;
  expect(runDisplay(120).passes).toBeCloseTo(60, 1);
});
