import type { Point } from '#engine/geometry';
import { clamp } from '#framework/values/numbers';
import { gridHeight, gridWidth } from '../map/cells';
import { CellQueue } from './CellQueue';
import type { WalkGrid } from './WalkGrid';

const MAX_EXPANSIONS = gridWidth * gridHeight;
const EXPANSIONS_PER_LOOK_AT_THE_CLOCK = 64;
const STRAIGHT = 10;
const DIAGONAL = 14;
const HIGHEST_CELL_COST = 9;
/** What the steps to a cell's neighbours cost and where they lead, in the order of `WalkGrid.neighbours`. */
const STEP_COSTS = [DIAGONAL, STRAIGHT, DIAGONAL, STRAIGHT, STRAIGHT, DIAGONAL, STRAIGHT, DIAGONAL];
const STEP_COLUMNS = [-1, 0, 1, -1, 1, -1, 0, 1];
const STEP_ROWS = [-1, -1, -1, 0, 0, 1, 1, 1];

const MAX_ENTRIES = (MAX_EXPANSIONS + 1) * STEP_COSTS.length + 1;
const MAX_WAY = (MAX_EXPANSIONS + 1) * (DIAGONAL + HIGHEST_CELL_COST);

/**
 * A search for a way over a walk grid, which can pause. The first way found to a cell stays, even when a cheaper one
 * turns up; the cheaper one only brings the cell's turn forward.
 */
export class PathSearch {
  declare recycle: () => void;

  private grid!: WalkGrid;
  private queue = new CellQueue(0, 0);
  private start = 0;
  private goal = 0;
  private goalColumn = 0;
  private goalRow = 0;
  private expansions = 0;
  /** The reached cell that is nearest to the goal. */
  private best = 0;
  private bestEstimate = 0;

  /** By cell: `reached` or `closed`. Each search has its own two numbers, so older marks need no clearing. */
  private marks = new Int32Array(0);
  private reached = 1;
  private closed = 2;
  /** By reached cell: the cost of the way to it, the cell before it, and its lowest rank so far. */
  private ways = new Int32Array(0);
  private origins = new Int32Array(0);
  private ranks = new Int32Array(0);

  begin(grid: WalkGrid, column: number, row: number, goalColumn: number, goalRow: number): void {
    this.grid = grid;
    this.fitArrays();
    this.reached += 2;
    this.closed += 2;
    this.expansions = 0;
    // From inside the map a cell outside is nearest where its nearest border cell is.
    this.goalColumn = clamp(goalColumn, 0, grid.columns - 1);
    this.goalRow = clamp(goalRow, 0, grid.rows - 1);
    this.goal = grid.indexOf(this.goalColumn, this.goalRow);
    this.start = this.best = grid.indexOf(column, row);
    this.bestEstimate = this.estimate(column, row);
    this.marks[this.start] = this.reached;
    this.ways[this.start] = 0;
    this.ranks[this.start] = this.bestEstimate;
    this.queue.push(this.start, this.bestEstimate);
  }

  /** Goes on until the search has ended or the time has come; returns whether it has ended. */
  runUntil(deadline: number): boolean {
    for (let cell = this.queue.pop(); cell >= 0; cell = this.queue.pop()) {
      if (this.marks[cell] === this.closed) continue;
      this.marks[cell] = this.closed;
      if (cell === this.goal) return true;
      this.expand(cell);
      if (++this.expansions > MAX_EXPANSIONS) return true;
      const isLookDue = this.expansions % EXPANSIONS_PER_LOOK_AT_THE_CLOCK === 0;
      if (isLookDue && Date.now() > deadline) return false;
    }
    return true;
  }

  /** The turning points of the way to the cell nearest to the goal, that cell first. */
  getTurns(): Point[] {
    const way: number[] = [];
    for (let cell = this.best; cell !== this.start; cell = this.origins[cell]!) way.push(cell);
    return keepTurns(way).map((cell) => ({
      x: this.grid.columnOf(cell),
      y: this.grid.rowOf(cell),
    }));
  }

  onRecycle(): void {
    this.queue.clear();
  }

  private fitArrays(): void {
    const { columns, rows, costs } = this.grid;
    const maxRank = MAX_WAY + STRAIGHT * (columns + rows);
    if (this.queue.maxRank < maxRank) this.queue = new CellQueue(maxRank, MAX_ENTRIES);
    if (this.marks.length >= costs.length) return;
    this.marks = new Int32Array(costs.length);
    this.ways = new Int32Array(costs.length);
    this.origins = new Int32Array(costs.length);
    this.ranks = new Int32Array(costs.length);
  }

  private expand(cell: number): void {
    const { marks, ways, ranks, reached, closed } = this;
    const { costs, neighbours } = this.grid;
    const column = this.grid.columnOf(cell);
    const row = this.grid.rowOf(cell);
    for (let i = 0; i < neighbours.length; i++) {
      const next = cell + neighbours[i]!;
      const cost = costs[next]!;
      const mark = marks[next];
      if (cost === 0 || mark === closed) continue;
      const way = ways[cell]! + STEP_COSTS[i]! + cost;
      const estimate = this.estimate(column + STEP_COLUMNS[i]!, row + STEP_ROWS[i]!);
      const rank = way + estimate;
      if (mark !== reached) {
        marks[next] = reached;
        ways[next] = way;
        this.origins[next] = cell;
        if (estimate < this.bestEstimate) {
          this.best = next;
          this.bestEstimate = estimate;
        }
      } else if (rank > ranks[next]!) continue;
      ranks[next] = rank;
      this.queue.push(next, rank);
    }
  }

  private estimate(column: number, row: number): number {
    return STRAIGHT * (Math.abs(this.goalColumn - column) + Math.abs(this.goalRow - row));
  }
}

/**
 * Thins a way to the cells where it turns. A turn right behind another one is passed over, which rounds off corners;
 * of two cells the first is listed twice.
 */
function keepTurns(way: readonly number[]): number[] {
  if (way.length < 2) return [...way];
  const last = way.length - 1;
  const turns = [way[0]!];
  let at = 0;
  while (at < last - 1) {
    const isStraight = way[at + 1]! - way[at]! === way[at + 2]! - way[at + 1]!;
    if (isStraight) {
      at = at + 2 === last ? last : at + 1;
    } else {
      turns.push(way[at + 1]!);
      at += 2;
    }
  }
  return turns.concat(way.slice(at));
}
