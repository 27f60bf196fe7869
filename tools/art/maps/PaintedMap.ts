import type { Canvas } from '@napi-rs/canvas';
import { type Cell, centreOf, type Place } from './places';
import type { Scenery } from './Scenery';
import { WalkGrid } from './WalkGrid';

export interface PaintedMap {
  scenery: Scenery;
  grid: WalkGrid;
  /** The picture takes much longer than to find out where things stand. */
  paint(): Canvas;
  /** What lies far below a map with gaps, and moves more slowly than it. */
  paintFar?(): Canvas;
}

/**
 * Free is what a hero can reach from where he enters: ground that bears him, and that nothing tall
 * is painted over, since heroes are drawn above the map's picture.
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
