import type { WebGLRenderer } from 'pixi.js';

const ROUNDS = 12;
const FRAMES = 50;

/** One of the two that do the same: what a frame runs, and what draws it. */
export interface Side {
  frame(): void;
  renderer: WebGLRenderer;
}

// Every frame is as far from the one before as on a phone, however fast they follow each other here.
let now = Date.now();
Date.now = () => now;

/** The time that a frame of ours takes by one of the others: the best rounds of both, run in turn. */
export function compare(ours: Side, theirs: Side): number {
  let [own, other] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY];
  for (let round = 0; round < ROUNDS; round++) {
    own = Math.min(own, time(ours));
    other = Math.min(other, time(theirs));
  }
  console.log(`${own.toFixed(3)} ms by ${other.toFixed(3)} ms a frame`);
  return own / other;
}

/** The mean over a round, because the browser's clock is coarse. */
function time({ frame, renderer: { gl } }: Side): number {
  const pixel = new Uint8Array(4);
  let taken = 0;
  for (let i = 0; i < FRAMES; i++) {
    now += 16;
    const began = performance.now();
    frame();
    taken += performance.now() - began;
    // Waits for the drawing itself, which would otherwise hold up the next frame, whosever that is.
    gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
  }
  return taken / FRAMES;
}
