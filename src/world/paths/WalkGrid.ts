/**
 * Cost of walking into each cell of a map; 0 means blocked. The cells have a blocked border, so that a search needn't
 * check whether a neighbour is on the map.
 */
export class WalkGrid {
  /** Length of a row, including the border */
  readonly stride: number;
  readonly costs: Uint8Array;
  /** Differences between the index of a cell and those of its neighbours, row by row */
  readonly neighbours: readonly number[];

  /** `digits` contains the cost of each cell as one digit, row by row. */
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

  /** Returns the cost of a cell; -1 outside the map. */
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
