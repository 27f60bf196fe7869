import type { Point } from '#engine/geometry';

/** The size of a grid cell in pixels. */
export const gridWidth = 64;
export const gridHeight = 32;

/** Turns a map position into its grid cell: in `out`, or else in the given point itself. */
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

/** The cell in which something stands. Units ask every frame, so they all get the same point: copy what you keep. */
export const cellOf = (point: Point): Readonly<Point> => map2Grid(point, cell);

/** Turns a grid cell into its centre on the map: in `out`, or else in the given cell itself. */
export function grid2Map(cell: Point, out: Point = cell): Point {
  out.x = gridWidth * cell.x + gridWidth / 2;
  out.y = gridHeight * cell.y + gridHeight / 2;
  return out;
}
