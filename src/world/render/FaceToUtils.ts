import type { Point } from '#engine/geometry';

/** The step in cells that leads in the direction of each face: down first, then against the clock. */
export const FACE_POS: readonly Readonly<Point>[] = [
  { x: 0, y: 1 },
  { x: 1, y: 1 },
  { x: 1, y: 0 },
  { x: 1, y: -1 },
  { x: 0, y: -1 },
  { x: -1, y: -1 },
  { x: -1, y: 0 },
  { x: -1, y: 1 },
];
