import { vi } from 'vitest';
import { ticker } from '#engine/time/ticker';

let isInFrame = false;

/** Replaces the device's clock and timers by ones that the test controls. The time of day is far from midnight. */
export function useSteppedClock(start = new Date(2026, 4, 20, 12, 0, 0)): void {
  vi.useFakeTimers({
    toFake: ['Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'],
  });
  vi.setSystemTime(start);
}

/** Advances the time frame by frame. */
export function stepFrames(ms: number, frame = 16): void {
  for (let passed = 0; passed < ms; passed += frame) {
    stepFrame(Math.min(frame, ms - passed));
  }
}

/** Runs one frame, `ms` after the last one. Frames never nest: a call within a frame does nothing. */
export function stepFrame(ms = 16): void {
  if (isInFrame) return;
  isInFrame = true;
  try {
    vi.advanceTimersByTime(ms);
    ticker.step();
  } finally {
    isInFrame = false;
  }
}
