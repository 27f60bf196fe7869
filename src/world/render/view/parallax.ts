import type { Rectangle } from '#engine/geometry';
import { clamp } from '#framework/values/numbers';

/** Pixels by which the far layer is shifted against the near one at the edges of the map */
const SHIFT_X = 600;
const SHIFT_Y = 500;

/**
 * Returns the part of the far layer that is visible behind a view of the near one. Both layers end at the map's edges.
 */
export function parallax(
  view: Readonly<Rectangle>,
  mapWidth: number,
  mapHeight: number,
  out: Rectangle,
): Rectangle {
  out.x = shift(view.x, mapWidth - view.width, SHIFT_X);
  out.y = shift(view.y, mapHeight - view.height, SHIFT_Y);
  out.width = view.width;
  out.height = view.height;
  return out;
}

function shift(position: number, range: number, maxShift: number): number {
  const half = range >> 1;
  // A map hardly larger than the view can't scroll.
  if (half < 1) return position;
  return clamp(position + (maxShift * (position - half)) / half, 0, range);
}
