import type { Point } from '#engine/geometry';

/** Milliseconds in which a unit walks as many pixels as its speed says */
const SPEED_TIME = 800;

/**
 * Returns the duration of a walk in milliseconds. Vertical distances count twice, because the ground is seen from the
 * side.
 */
export function walkingTime(from: Readonly<Point>, to: Readonly<Point>, speed: number): number {
  return (Math.hypot(to.x - from.x, 2 * (to.y - from.y)) / speed) * SPEED_TIME;
}
