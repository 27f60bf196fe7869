import type { Context } from '../common/canvas';

/**
 * Paints one picture of an effect around its anchor, overlaps growing brighter. `progress` goes from 0 to 1; in a loop
 * 1 looks like 0.
 */
export type EffectPainter = (context: Context, progress: number) => void;

export interface Effect {
  paint: EffectPainter;
  loops: boolean;
  /** How long each picture shows, in milliseconds. */
  times: readonly number[];
}

/** The first and the last picture stand a little inside the effect: they too must show something. */
export function progressAt({ loops, times }: Effect, picture: number): number {
  if (loops) return picture / times.length;
  return 0.08 + (0.84 * picture) / Math.max(1, times.length - 1);
}

/** Plays through a number of pictures and is gone. */
export function once(pictures: number, time: number, paint: EffectPainter): Effect {
  return { paint, loops: false, times: Array(pictures).fill(time) };
}

/** Plays until somebody stops it. */
export function loop(pictures: number, time: number, paint: EffectPainter): Effect {
  return { paint, loops: true, times: Array(pictures).fill(time) };
}
