/** The page's part of the fast clock. It runs before anything else does. */
import type { Pace } from './fastClock';

declare global {
  interface Window {
    /** Tells how long a frame takes now, and hears what time it is. */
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

/** Never goes back, even when the pace changes. */
function now(): number {
  last = Math.max(last, pace.time + (device.now() - pace.since) * pace.speed);
  return Math.floor(last);
}

const sinceOpened = (): number => now() - opened;

/** A screen shows 60 frames a second at most. A clock that hurries has them come without it, each after 4 ms at least. */
function nextFrame(run: FrameRequestCallback): number {
  const frame = () => run(sinceOpened());
  return pace.speed > 1 ? device.setTimeout(frame) : device.requestAnimationFrame(frame);
}

function count(): void {
  frames++;
  nextFrame(count);
}

/** In the story or on the map. */
function isPlaying(): boolean {
  const { gameState } = window as { gameState?: { isPveScene: boolean; isLogin: boolean } };
  const isOnMap = gameState?.isLogin && !document.getElementById('homePageImage');
  return !!(gameState?.isPveScene || isOnMap);
}

async function ask(asked: number): Promise<void> {
  const moment = device.now();
  const frameMs = (moment - asked) / Math.max(frames, 1);
  frames = 0;
  // While it loads, frames as long as this let no clock hurry.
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
