/** The page's part of `FastClock`. It runs before any other script. */
import type { Pace } from './fastClock';

declare global {
  interface Window {
    /** Reports the duration of a frame. Returns the clock's speed. */
    askPace(frameMs: number): Promise<Pace>;
  }
}

const PAUSE_MS = 200;

const device = {
  Date,
  now: Date.now,
  setTimeout: window.setTimeout.bind(window),
  setInterval: window.setInterval.bind(window),
  requestAnimationFrame: window.requestAnimationFrame.bind(window),
};
const opened = device.now();
let pace: Pace = { time: opened, since: opened, speed: 1 };
let last = 0;
let frames = 0;

/** Returns the time, which never goes back when the speed changes. */
function now(): number {
  last = Math.max(last, pace.time + (device.now() - pace.since) * pace.speed);
  return Math.floor(last);
}

const sinceOpened = (): number => now() - opened;

/**
 * Requests the next frame. A screen shows at most 60 a second, so a fast clock creates its own, at least 4 ms apart.
 */
function nextFrame(run: FrameRequestCallback): number {
  const frame = () => run(sinceOpened());
  return pace.speed > 1 ? device.setTimeout(frame) : device.requestAnimationFrame(frame);
}

function count(): void {
  frames++;
  nextFrame(count);
}

/** Returns whether the story or the map is visible. */
function isPlaying(): boolean {
  const { gameState } = window as { gameState?: { isPveScene: boolean; isLogin: boolean } };
  const isOnMap = gameState?.isLogin && !document.getElementById('homePageImage');
  return !!(gameState?.isPveScene || isOnMap);
}

async function ask(asked: number): Promise<void> {
  const moment = device.now();
  const frameMs = (moment - asked) / Math.max(frames, 1);
  frames = 0;
  // While the page loads, this reports endless frames, which keep the clock at normal speed.
  pace = await window.askPace(isPlaying() ? frameMs : Number.MAX_VALUE);
  device.setTimeout(ask, PAUSE_MS, moment);
}

class FastDate extends device.Date {
  static override now = now;

  constructor(...values: []) {
    if (values.length > 0) super(...values);
    else super(now());
  }
}

Object.assign(window, {
  Date: FastDate,
  setTimeout: (run: TimerHandler, ms = 0, ...values: unknown[]) =>
    device.setTimeout(run, ms / pace.speed, ...values),
  setInterval: (run: TimerHandler, ms = 0, ...values: unknown[]) =>
    device.setInterval(run, ms / pace.speed, ...values),
  requestAnimationFrame: nextFrame,
});
performance.now = sinceOpened;
count();
ask(opened);
