import type { WebGLRenderer } from 'pixi.js';

const FRAMES = 600;
const WARM_UP = 200;
const pixel = new Uint8Array(4);

/** One of the two versions to compare: the function that runs a frame, and the renderer that draws it. */
export interface Side {
  frame(): void;
  renderer: WebGLRenderer;
}

// This clock advances by 16 ms a frame, as on a phone, however fast the frames follow each other here.
let now = Date.now();
Date.now = () => now;

/** Returns our frame time divided by that of the other version. The two run in turn. */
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
  // Waits until the drawing is finished. Otherwise, it would delay the next frame of the other version.
  gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
  return taken;
}

/** Returns the frame time without disturbance by other processes: the longest of the fastest tenth. */
function undisturbed(times: number[]): number {
  const sorted = times.slice(WARM_UP).sort((a, b) => a - b);
  return sorted[Math.floor(sorted.length / 10)]!;
}
