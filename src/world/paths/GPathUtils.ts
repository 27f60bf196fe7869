import type { WalkGrid } from './WalkGrid';

/** The walk grids, which maps with the same pictures share */
export class GPathUtils {
  private readonly grids = new Map<string, WalkGrid>();

  /** Adds a grid, unless there already is one for the key. */
  regPath(grid: WalkGrid, key: string): void {
    if (!this.grids.has(key)) this.grids.set(key, grid);
  }

  getPath(key: string): WalkGrid | undefined {
    return this.grids.get(key);
  }
}
