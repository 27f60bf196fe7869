import type { Point } from '#engine/geometry';

/** The size of a grid cell in pixels. */
export const gridWidth = 64;
export const gridHeight = 32;

/** Converts a map position to its grid cell. Writes the result to `out`, or by default to the given point itself. */
export function map2Grid(
  point: Point | null | undefined,
  out: Point = point ?? { x: 0, y: 0 },
): Point {
  if (!point) console.error('地图位置为空');
  out.x = Math.trunc((point?.x ?? 0) / gridWidth);
  out.y = Math.trunc((point?.y ?? 0) / gridHeight);
  return out;
}

const cell: Point = { x: 0, y: 0 };

/**
 * Returns the grid cell of a position. All calls return the same object, because units call this in every frame: copy
 * what you keep.
 */
export const cellOf = (point: Point): Readonly<Point> => map2Grid(point, cell);

/**
 * Converts a grid cell to its centre on the map. Writes the result to `out`, or by default to the given cell itself.
 */
export function grid2Map(cell: Point, out: Point = cell): Point {
  out.x = gridWidth * cell.x + gridWidth / 2;
  out.y = gridHeight * cell.y + gridHeight / 2;
  return out;
}
