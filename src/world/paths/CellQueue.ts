/**
 * Queue of cells. The lowest rank comes first, and among equal ranks the newest cell. Ranks are integers, so that each
 * has a stack of its own, and nothing needs to be sorted.
 */
export class CellQueue {
  /** Newest entry of each rank; 0 if there is none */
  private readonly newest: Int32Array;
  /** Cell of each entry, and the next older entry of the same rank */
  private readonly cells: Int32Array;
  private readonly older: Int32Array;
  private entries = 0;
  private waiting = 0;
  private lowest: number;
  private highest = 0;

  constructor(
    readonly maxRank: number,
    maxEntries: number,
  ) {
    this.newest = new Int32Array(maxRank + 1);
    this.cells = new Int32Array(maxEntries + 1);
    this.older = new Int32Array(maxEntries + 1);
    this.lowest = maxRank;
  }

  push(cell: number, rank: number): void {
    const entry = ++this.entries;
    this.cells[entry] = cell;
    this.older[entry] = this.newest[rank]!;
    this.newest[rank] = entry;
    this.waiting++;
    if (rank < this.lowest) this.lowest = rank;
    if (rank > this.highest) this.highest = rank;
  }

  /** Removes and returns the next cell, or -1 if the queue is empty. */
  pop(): number {
    if (this.waiting === 0) return -1;
    this.waiting--;
    while (this.newest[this.lowest] === 0) this.lowest++;
    const entry = this.newest[this.lowest]!;
    this.newest[this.lowest] = this.older[entry]!;
    return this.cells[entry]!;
  }

  clear(): void {
    this.newest.fill(0, this.lowest, this.highest + 1);
    this.entries = this.waiting = this.highest = 0;
    this.lowest = this.maxRank;
  }
}
