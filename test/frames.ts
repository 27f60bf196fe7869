import { vi } from 'vitest';
import { ticker } from '#engine/time/ticker';

/** Puts the device's clock and timers into the test's hand, starting at a time of day that is far from midnight. */
export function useSteppedClock(start = new Date(2026, 4, 20, 12, 0, 0)): void {
  vi.useFakeTimers({
    toFake: ['Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'],
  });
  vi.setSystemTime(start);
}

/** Lets time pass frame by frame. */
export function stepFrames(ms: number, frame = 16): void {
  for (let passed = 0; passed < ms; passed += frame) {
    vi.advanceTimersByTime(Math.min(frame, ms - passed));
    ticker.step();
  }
}

/** One frame, `ms` after the one before. */
export function stepFrame(ms = 16): void {
  vi.advanceTimersByTime(ms);
  ticker.step();
}
