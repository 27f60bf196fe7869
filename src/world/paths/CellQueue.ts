/**
 * Cells waiting for their turn: the lowest rank first, among equal ranks the newest first. Ranks are whole numbers, so
 * each has a stack of its own and nothing is ever sorted.
 */
export class CellQueue {
  /** By rank: the newest entry, 0 for none. */
  private readonly newest: Int32Array;
  /** By entry: its cell, and the next older entry of the same rank. */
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

  /** -1 when nobody waits. */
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
