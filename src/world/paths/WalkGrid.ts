/**
 * What it costs to walk into each cell of a map: 0 is blocked. A blocked border around the cells spares a search the
 * question whether a neighbour lies on the map.
 */
export class WalkGrid {
  /** The length of a row with its border. */
  readonly stride: number;
  readonly costs: Uint8Array;
  /** From a cell's index to those of its neighbours, row by row. */
  readonly neighbours: readonly number[];

  /** Takes one digit for each cell, row by row. */
  constructor(
    readonly columns: number,
    readonly rows: number,
    digits: string,
  ) {
    const stride = columns + 2;
    this.stride = stride;
    this.neighbours = [-stride - 1, -stride, -stride + 1, -1, 1, stride - 1, stride, stride + 1];
    this.costs = new Uint8Array(stride * (rows + 2));
    let digit = 0;
    for (let row = 0; row < rows; row++) {
      const first = this.indexOf(0, row);
      for (let column = 0; column < columns; column++) {
        this.costs[first + column] = Number(digits[digit++]);
      }
    }
  }

  contains(column: number, row: number): boolean {
    return column >= 0 && row >= 0 && column < this.columns && row < this.rows;
  }

  /** -1 outside the map. */
  getCost(column: number, row: number): number {
    return this.contains(column, row) ? this.costs[this.indexOf(column, row)]! : -1;
  }

  indexOf(column: number, row: number): number {
    return (row + 1) * this.stride + column + 1;
  }

  columnOf(index: number): number {
    return (index % this.stride) - 1;
  }

  rowOf(index: number): number {
    return Math.trunc(index / this.stride) - 1;
  }
}
