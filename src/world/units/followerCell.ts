import type { Point } from '#engine/geometry';
import { Core } from '#framework/core/Core';

type Step = readonly [column: number, row: number];

/** The cells around an owner in the order in which a follower takes them: behind one who looks down, and up. */
export interface Surroundings {
  down: readonly Step[];
  up: readonly Step[];
}

// biome-ignore format: a table
/** Where a pet that walks stands. */
export const petCells: Surroundings = {
  down: [
    [-1, -2], [1, -2], [-2, -1], [2, -1], [-1, -1], [1, -1],
    [1, 2], [-1, 2], [-2, 1], [2, 1], [1, 1], [-1, 1],
  ],
  up: [
    [1, 2], [-1, 2], [-2, 1], [2, 1], [1, 1], [-1, 1],
    [-1, -2], [1, -2], [-2, -1], [2, -1], [-1, -1], [1, -1],
  ],
};

// biome-ignore format: a table
/** Where spirit pets and magic treasures float: other cells first, so that they do not hide the pet. */
export const floatingCells: Surroundings = {
  down: [
    [-2, -1], [2, -1], [-1, -1], [1, -1], [-1, -2], [1, -2],
    [-1, 2], [1, 2], [1, 1], [-1, 1], [-2, 1], [2, 1],
  ],
  up: [
    [1, 1], [2, 1], [1, 2], [-1, 2], [-2, 1], [-1, 1],
    [-2, -1], [2, -1], [1, -1], [-1, -1], [1, -2], [-1, -2],
  ],
};

/** A free cell beside an owner with a face, or else the owner's own. */
export function getByPointAndDirection(
  { x, y }: Readonly<Point>,
  face: number,
  { down, up }: Surroundings = floatingCells,
): Point {
  const looksUp = face >= 3 && face <= 6;
  for (const [column, row] of looksUp ? up : down) {
    const cell = { x: x + column, y: y + row };
    if (Core.currentMap!.getWalk(cell.x, cell.y) > 0) return cell;
  }
  return { x, y };
}
