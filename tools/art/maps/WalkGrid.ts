import type { Cell } from './places';

/** Cells of a map on which a hero can stand. */
export class WalkGrid {
  private readonly free: boolean[];

  constructor(
    private readonly columns: number,
    private readonly rows: number,
    isFree: (cell: Cell) => boolean,
  ) {
    this.free = Array.from({ length: columns * rows }, (_, index) =>
      isFree([index % columns, Math.floor(index / columns)]),
    );
  }

  isFree([column, row]: Cell): boolean {
    const inside = column >= 0 && row >= 0 && column < this.columns && row < this.rows;
    return inside && this.free[row * this.columns + column]!;
  }

  /** Returns the cells that can be reached on foot, without passing diagonally between two blocked cells. */
  reachableFrom(start: Cell): WalkGrid {
    const reached = new Set<number>();
    const open = [start];
    for (let cell = open.pop(); cell; cell = open.pop()) {
      const [column, row] = cell;
      const index = row * this.columns + column;
      if (!this.isFree(cell) || reached.has(index)) continue;
      reached.add(index);
      open.push([column - 1, row], [column + 1, row], [column, row - 1], [column, row + 1]);
    }
    return new WalkGrid(this.columns, this.rows, ([column, row]) =>
      reached.has(row * this.columns + column),
    );
  }

  /** Returns one digit for each cell, row by row; 0 is blocked. */
  toString(): string {
    return this.free.map(Number).join('');
  }
}
