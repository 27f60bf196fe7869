import type { Point } from '#engine/geometry';

/** In so many milliseconds a unit walks as many pixels as its speed says. */
const SPEED_TIME = 800;

/** In milliseconds. The ground is seen from the side, so a way up or down is twice as long as it looks. */
export function walkingTime(from: Readonly<Point>, to: Readonly<Point>, speed: number): number {
  return (Math.hypot(to.x - from.x, 2 * (to.y - from.y)) / speed) * SPEED_TIME;
}
