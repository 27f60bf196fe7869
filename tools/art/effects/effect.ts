import type { Context } from '../common/canvas';

/**
 * Paints one picture of an effect around its anchor. Light becomes brighter where it overlaps. `progress` runs from 0
 * to 1. Effects that repeat look the same at both ends.
 */
export type EffectPainter = (context: Context, progress: number) => void;

export interface Effect {
  paint: EffectPainter;
  loops: boolean;
  /** Duration of each picture in milliseconds. */
  times: readonly number[];
}

/**
 * Returns the progress of the effect, from 0 to 1, at which a picture is painted. In effects that play once, the first
 * picture is a little later than 0 and the last one a little earlier than 1, because nothing is visible at 0 and 1.
 */
export function progressAt({ loops, times }: Effect, picture: number): number {
  if (loops) return picture / times.length;
  return 0.08 + (0.84 * picture) / Math.max(1, times.length - 1);
}

/** Creates an effect that plays once. */
export function once(pictures: number, time: number, paint: EffectPainter): Effect {
  return { paint, loops: false, times: Array(pictures).fill(time) };
}

/** Creates an effect that plays until it is stopped. */
export function loop(pictures: number, time: number, paint: EffectPainter): Effect {
  return { paint, loops: true, times: Array(pictures).fill(time) };
}
