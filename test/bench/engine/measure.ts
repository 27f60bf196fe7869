import type { WebGLRenderer } from 'pixi.js';

const FRAMES = 600;
const WARM_UP = 200;
const pixel = new Uint8Array(4);

/** One of the two that do the same: what a frame runs, and what draws it. */
export interface Side {
  frame(): void;
  renderer: WebGLRenderer;
}

// Every frame is as far from the one before as on a phone, however fast they follow each other here.
let now = Date.now();
Date.now = () => now;

/** The time that a frame of ours takes by one of the others. The two run in turn. */
export function compare(ours: Side, theirs: Side): number {
  const own: number[] = [];
  const other: number[] = [];
  for (let i = 0; i < FRAMES; i++) {
    own.push(time(ours));
    other.push(time(theirs));
  }
  return undisturbed(own) / undisturbed(other);
}

function time({ frame, renderer: { gl } }: Side): number {
  now += 16;
  const began = performance.now();
  frame();
  const taken = performance.now() - began;
  // Waits for the drawing itself, which would otherwise hold up the next frame, whosever that is.
  gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
  return taken;
}

/** What a frame takes when nothing else on the machine holds it up: the limit of the fastest tenth. */
function undisturbed(times: number[]): number {
  const sorted = times.slice(WARM_UP).sort((a, b) => a - b);
  return sorted[Math.floor(sorted.length / 10)]!;
}
