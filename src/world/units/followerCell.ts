import type { Point } from '#engine/geometry';
import { Core } from '#framework/core/Core';

type Step = readonly [column: number, row: number];

/**
 * Cells around an owner, in the order in which a follower tries them. Owners who look up have another order, so that
 * the cells behind them come first.
 */
export interface Surroundings {
  down: readonly Step[];
  up: readonly Step[];
}

// biome-ignore format: a table
/** Cells for pets, which walk */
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
/**
 * Cells for spirit pets and magic treasures, which float. The order differs from that of pets, so that they don't cover
 * the pet.
 */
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

/** Returns a free cell beside an owner who looks in the direction of `face`, or else the owner's own cell. */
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
