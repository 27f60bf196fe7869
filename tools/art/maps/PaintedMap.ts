import type { Canvas } from '@napi-rs/canvas';
import { type Cell, centreOf, type Place } from './places';
import type { Scenery } from './Scenery';
import { WalkGrid } from './WalkGrid';

export interface PaintedMap {
  scenery: Scenery;
  grid: WalkGrid;
  /** Paints the map. This takes much longer than finding the positions of all objects, so it is a separate step. */
  paint(): Canvas;
  /**
   * Paints the distant background that is visible through the gaps of a map. It scrolls more slowly than the map. Maps
   * without gaps have none.
   */
  paintFar?(): Canvas;
}

/**
 * Returns the cells that a hero can reach from the entrance: solid ground without tall objects above it, because heroes
 * are drawn above the map's picture.
 */
export function walkGrid(
  place: Place,
  scenery: Scenery,
  bears: (x: number, y: number) => boolean,
): WalkGrid {
  const isCovered = scenery.cover(place);
  const grid = new WalkGrid(
    place.columns,
    place.rows,
    (cell: Cell) => bears(...centreOf(cell)) && !isCovered(cell),
  );
  return grid.reachableFrom(place.birth);
}
