import type { Point } from '#engine/geometry';
import { clamp } from '#framework/values/numbers';
import { gridHeight, gridWidth } from '../map/cells';
import { CellQueue } from './CellQueue';
import type { WalkGrid } from './WalkGrid';

const MAX_EXPANSIONS = gridWidth * gridHeight;
const EXPANSIONS_PER_TIME_CHECK = 64;
const STRAIGHT = 10;
const DIAGONAL = 14;
const HIGHEST_CELL_COST = 9;
/** Costs and directions of the steps to a cell's neighbours, in the order of `WalkGrid.neighbours` */
const STEP_COSTS = [DIAGONAL, STRAIGHT, DIAGONAL, STRAIGHT, STRAIGHT, DIAGONAL, STRAIGHT, DIAGONAL];
const STEP_COLUMNS = [-1, 0, 1, -1, 1, -1, 0, 1];
const STEP_ROWS = [-1, -1, -1, 0, 0, 1, 1, 1];

const MAX_ENTRIES = (MAX_EXPANSIONS + 1) * STEP_COSTS.length + 1;
const MAX_PATH_COST = (MAX_EXPANSIONS + 1) * (DIAGONAL + HIGHEST_CELL_COST);

/**
 * A search for a path on a walk grid, which can be paused. If a cheaper path to a cell is found later, the first one is
 * kept, but the search continues from this cell earlier.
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
  /** The cell nearest to the goal that the search has reached so far */
  private best = 0;
  private bestEstimate = 0;

  /**
   * State of each cell: `reached` or `closed`. Each search has two numbers of its own, so that older marks needn't be
   * cleared.
   */
  private marks = new Int32Array(0);
  private reached = 1;
  private closed = 2;
  /** For each reached cell: cost of the path to it, the previous cell, and its lowest rank so far */
  private pathCosts = new Int32Array(0);
  private origins = new Int32Array(0);
  private ranks = new Int32Array(0);

  begin(grid: WalkGrid, column: number, row: number, goalColumn: number, goalRow: number): void {
    this.grid = grid;
    this.fitArrays();
    this.reached += 2;
    this.closed += 2;
    this.expansions = 0;
    // A goal outside the map is replaced by the nearest cell at its border.
    this.goalColumn = clamp(goalColumn, 0, grid.columns - 1);
    this.goalRow = clamp(goalRow, 0, grid.rows - 1);
    this.goal = grid.indexOf(this.goalColumn, this.goalRow);
    this.start = this.best = grid.indexOf(column, row);
    this.bestEstimate = this.estimate(column, row);
    this.marks[this.start] = this.reached;
    this.pathCosts[this.start] = 0;
    this.ranks[this.start] = this.bestEstimate;
    this.queue.push(this.start, this.bestEstimate);
  }

  /** Continues until the search has ended or the deadline has passed. Returns whether the search has ended. */
  runUntil(deadline: number): boolean {
    for (let cell = this.queue.pop(); cell >= 0; cell = this.queue.pop()) {
      if (this.marks[cell] === this.closed) continue;
      this.marks[cell] = this.closed;
      if (cell === this.goal) return true;
      this.expand(cell);
      if (++this.expansions > MAX_EXPANSIONS) return true;
      const isTimeCheckDue = this.expansions % EXPANSIONS_PER_TIME_CHECK === 0;
      if (isTimeCheckDue && Date.now() > deadline) return false;
    }
    return true;
  }

  /** Returns the turning points of the path to the cell nearest to the goal, that cell first. */
  getTurns(): Point[] {
    const path: number[] = [];
    for (let cell = this.best; cell !== this.start; cell = this.origins[cell]!) path.push(cell);
    return keepTurns(path).map((cell) => ({
      x: this.grid.columnOf(cell),
      y: this.grid.rowOf(cell),
    }));
  }

  onRecycle(): void {
    this.queue.clear();
  }

  private fitArrays(): void {
    const { columns, rows, costs } = this.grid;
    const maxRank = MAX_PATH_COST + STRAIGHT * (columns + rows);
    if (this.queue.maxRank < maxRank) this.queue = new CellQueue(maxRank, MAX_ENTRIES);
    if (this.marks.length >= costs.length) return;
    this.marks = new Int32Array(costs.length);
    this.pathCosts = new Int32Array(costs.length);
    this.origins = new Int32Array(costs.length);
    this.ranks = new Int32Array(costs.length);
  }

  private expand(cell: number): void {
    const { marks, pathCosts, ranks, reached, closed } = this;
    const { costs, neighbours } = this.grid;
    const column = this.grid.columnOf(cell);
    const row = this.grid.rowOf(cell);
    for (let i = 0; i < neighbours.length; i++) {
      const next = cell + neighbours[i]!;
      const cost = costs[next]!;
      const mark = marks[next];
      if (cost === 0 || mark === closed) continue;
      const pathCost = pathCosts[cell]! + STEP_COSTS[i]! + cost;
      const estimate = this.estimate(column + STEP_COLUMNS[i]!, row + STEP_ROWS[i]!);
      const rank = pathCost + estimate;
      if (mark !== reached) {
        marks[next] = reached;
        pathCosts[next] = pathCost;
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
 * Reduces a path to the cells where it turns. A turn right after another one is left out, which rounds off corners. If
 * the path has only two cells, the first one is listed twice.
 */
function keepTurns(path: readonly number[]): number[] {
  if (path.length < 2) return [...path];
  const last = path.length - 1;
  const turns = [path[0]!];
  let at = 0;
  while (at < last - 1) {
    const isStraight = path[at + 1]! - path[at]! === path[at + 2]! - path[at + 1]!;
    if (isStraight) {
      at = at + 2 === last ? last : at + 1;
    } else {
      turns.push(path[at + 1]!);
      at += 2;
    }
  }
  return turns.concat(path.slice(at));
}
