import type { Point } from '#engine/geometry';
import { ticker } from '#engine/time/ticker';
import { recyclable } from '#framework/core/recyclable';
import type { MapInfo } from '../map/MapInfo';
import { FACE_POS } from '../render/FaceToUtils';
import { PathSearch } from './PathSearch';

/**
 * Receives the turning points of a path, the goal first. The list is empty if there is no path, and null if the start
 * is outside the map.
 */
export type PathCallback<A extends unknown[]> = (path: Point[] | null, ...args: A) => void;

/** A search that continues in later frames. Setting `stop` ends it without a callback. */
export interface PathHandle {
  stop: boolean;
}

/** Finds the paths of one unit on the current map */
export class Astar {
  /** Milliseconds per frame that all searches together may take */
  static readonly minCacTime = 5;

  private map: MapInfo | null = null;

  /** Sets the map for new searches. A running search keeps the map on which it started. */
  bindMap(map: MapInfo): void {
    this.map = map;
  }

  /**
   * Finds a path to the goal, or as near to it as possible. Most searches call back before this method returns. Only a
   * search that continues in later frames returns a handle.
   */
  getPath<A extends unknown[]>(
    startColumn: number,
    startRow: number,
    goalColumn: number,
    goalRow: number,
    callback: PathCallback<A>,
    ...args: A
  ): PathHandle | undefined {
    const grid = this.map?.walkGrid;
    if (startColumn === goalColumn && startRow === goalRow) {
      callback([], ...args);
      return undefined;
    }
    if (!grid?.contains(startColumn, startRow)) {
      callback(null, ...args);
      return undefined;
    }
    const search = recyclable(PathSearch);
    search.begin(grid, startColumn, startRow, goalColumn, goalRow);
    const answer = () => {
      const path = search.getTurns();
      search.recycle();
      callback(path, ...args);
    };
    if (!runSlice(search)) return continueLater(search, answer);
    answer();
    return undefined;
  }

  /** Finds the last free cell in the direction in which a unit looks, and calls back at once. */
  getPathByDirection<A extends unknown[]>(
    column: number,
    row: number,
    face: number,
    callback: PathCallback<A>,
    ...args: A
  ): void {
    const step = FACE_POS[face];
    if (!step || !this.map) return;
    const grid = this.map.walkGrid;
    const cell = { x: column, y: row };
    while (grid.getCost(cell.x + step.x, cell.y + step.y) > 0) {
      cell.x += step.x;
      cell.y += step.y;
    }
    callback([cell], ...args);
  }
}

function continueLater(search: PathSearch, answer: () => void): PathHandle {
  const handle = { stop: false };
  const goOn = () => {
    if (!handle.stop && !runSlice(search)) return;
    ticker.remove(goOn);
    if (handle.stop) search.recycle();
    else answer();
  };
  ticker.add(goOn);
  return handle;
}

/** The current frame, and the milliseconds that searches have taken in it so far */
let frame = 0;
let spent = 0;

function runSlice(search: PathSearch): boolean {
  if (frame !== ticker.time) {
    frame = ticker.time;
    spent = 0;
  }
  const began = Date.now();
  const hasEnded = search.runUntil(began + Astar.minCacTime - spent);
  spent += Date.now() - began;
  return hasEnded;
}
