import type { Rectangle } from '#engine/geometry';
import { clamp } from '#framework/values/numbers';

/** How far the far layer of a map moves against the near one, at the map's edges. */
const SHIFT_X = 600;
const SHIFT_Y = 500;

/** The part of the far layer that is seen behind a view of the near one. Both reach the map's edges. */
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

function shift(position: number, range: number, most: number): number {
  const half = range >> 1;
  // A map hardly larger than the view has no room to move in.
  if (half < 1) return position;
  return clamp(position + (most * (position - half)) / half, 0, range);
}
