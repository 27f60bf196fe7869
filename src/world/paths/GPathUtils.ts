import type { WalkGrid } from './WalkGrid';

/** The walk grids that all maps with the same pictures share. */
export class GPathUtils {
  private readonly grids = new Map<string, WalkGrid>();

  /** The first grid registered under a key stays. */
  regPath(grid: WalkGrid, key: string): void {
    if (!this.grids.has(key)) this.grids.set(key, grid);
  }

  getPath(key: string): WalkGrid | undefined {
    return this.grids.get(key);
  }
}
