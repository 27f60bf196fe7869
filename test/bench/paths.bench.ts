/*
 * Lets the game's path search and those of three libraries make the same trips on four generated
 * maps. Each finder is wrapped in a `Search`, which hides how it wants its grid, its costs and its
 * coordinates, so that `measure` can treat all alike. Maps and trips draw from one seeded
 * sequence: the maps when the module loads, the trips in `paths`. An additional draw anywhere
 * therefore changes everything drawn after it.
 */
import { createRequire } from 'node:module';
import createGraph, { type Graph } from 'ngraph.graph';
import { aGreedy, aStar, nba } from 'ngraph.path';
import { ticker } from '#engine/time/ticker';
import { seededRandom } from '#tools/art/random';
import { MapInfo } from '#world/map/MapInfo';
import { Astar } from '#world/paths/Astar';

const require = createRequire(import.meta.url);
const easystar: typeof import('easystarjs') = require('easystarjs');
const pathfinding = require('pathfinding');

const COLUMNS = 64;
const ROWS = 128;
const SEARCHES = 400;
const ROUNDS = 5;

/** Rows with the costs of the cells, 0 for blocked ones. */
type Grid = number[][];
type Search = (fromX: number, fromY: number, toX: number, toY: number) => unknown;
type Trip = Parameters<Search>;

/** Random numbers that are the same in every run, for the same maps and paths. */
const random = seededRandom(1);

/**
 * In `walls`, every twelfth row from row 6 is blocked except for a gap in every tenth column: 4,
 * 14, 24 and so on in row 6, but 2, 12, 22 in row 18, so that paths must wind. In `costs`, the
 * values range from 1 to 9.
 */
const grids: Record<string, Grid> = {
  open: createGrid(() => 1),
  rocks: createGrid(() => (random() < 0.25 ? 0 : 1)),
  walls: createGrid((column, row) => (row % 12 === 6 && (column + row) % 10 !== 0 ? 0 : 1)),
  costs: createGrid(() => Math.floor(1 + 9 * random())),
};

/** Returns the time of the game's path search divided by that of the fastest library, for each kind of map. */
export function paths(): Record<string, number> {
  const figures: Record<string, number> = {};
  for (const [name, grid] of Object.entries(grids)) {
    const trips = Array.from({ length: SEARCHES }, () => createTrip(grid));
    // The game's search must come first, because the result is split by position below.
    const times = measure([ours(name, grid), ...others(grid)], trips);
    const [own, ...rest] = times;
    figures[name] = own! / Math.min(...rest);
  }
  return figures;
}

/**
 * Returns the shortest time of each search for all trips together, in the order of `searches`.
 * They take turns in every round, so that a disturbance seldom spoils all rounds of the same one.
 */
function measure(searches: Search[], trips: Trip[]): number[] {
  const best = searches.map(() => Number.POSITIVE_INFINITY);
  for (let round = 0; round < ROUNDS; round++) {
    searches.forEach((search, i) => {
      const began = performance.now();
      for (const trip of trips) search(...trip);
      best[i] = Math.min(best[i]!, performance.now() - began);
    });
  }
  return best;
}

function ours(name: string, grid: Grid): Search {
  const finder = new Astar();
  // One digit per cell, row by row: column 3 of row 2 is at index 2 * 64 + 3 = 131. This works
  // only while no cost exceeds 9.
  const digits = grid.flat().join('');
  finder.bindMap(
    MapInfo.decodeFromArray([name, '', COLUMNS, ROWS, 0, 0, [0, 0], {}, digits, false, []]),
  );
  return (...trip) => {
    // Each search has its own frame, so that it may use the whole budget.
    ticker.time++;
    finder.getPath(...trip, () => {});
  };
}

function others(grid: Grid): Search[] {
  const searches = [easystarSearch(grid), ...graphSearches(grid)];
  const hasCosts = grid.flat().some((cost) => cost > 1);
  return hasCosts ? searches : [...searches, ...gridSearches(grid)];
}

function easystarSearch(grid: Grid): Search {
  const finder = new easystar.js();
  const tiles = [1, 2, 3, 4, 5, 6, 7, 8, 9];
  finder.setGrid(grid);
  finder.setAcceptableTiles(tiles);
  // Keeps the proportions of the graph searches: a straight step onto a cell of cost 3 takes 1.3
  // here and 13 there.
  for (const tile of tiles) finder.setTileCost(tile, 1 + tile / 10);
  finder.enableDiagonals();
  // Has the callback run within `calculate` rather than later from a timer.
  finder.enableSync();
  return (...trip) => {
    // This only queues the search; `calculate` does the work.
    finder.findPath(...trip, () => {});
    finder.calculate();
  };
}

interface Place {
  x: number;
  y: number;
}

function graphSearches(grid: Grid): Search[] {
  const graph = toGraph(grid);
  // `toGraph` links neighbours in both directions. If the links were not `oriented`, each
  // neighbour would turn up twice.
  const options = {
    oriented: true,
    // The cost is that of the cell entered, so the way back can differ. A diagonal step onto a
    // cell of cost 9 takes 14 + 9 = 23.
    distance: (from: { data: Place }, to: { data: Place }) =>
      (from.data.x === to.data.x || from.data.y === to.data.y ? 10 : 14) +
      grid[to.data.y]![to.data.x]!,
    heuristic: (from: { data: Place }, to: { data: Place }) =>
      10 * (Math.abs(from.data.x - to.data.x) + Math.abs(from.data.y - to.data.y)),
  };
  return [aStar, aGreedy, nba].map((create) => {
    const finder = create(graph, options);
    return (fromX, fromY, toX, toY) => finder.find(fromY * COLUMNS + fromX, toY * COLUMNS + toX);
  });
}

function toGraph(grid: Grid): Graph<Place, undefined> {
  const graph = createGraph<Place, undefined>();
  // All nodes come before the links, so that both ends of a link already have their coordinates.
  eachFreeCell(grid, (x, y) => graph.addNode(y * COLUMNS + x, { x, y }));
  eachFreeCell(grid, (x, y) => {
    for (let dy = -1; dy <= 1; dy++) {
      for (let dx = -1; dx <= 1; dx++) {
        // Cells beyond the edge give `undefined` and are skipped like blocked ones. Without this,
        // column 64 of row 0 would get the id 64, which belongs to column 0 of row 1.
        if ((dx || dy) && grid[y + dy]?.[x + dx]) {
          graph.addLink(y * COLUMNS + x, (y + dy) * COLUMNS + x + dx);
        }
      }
    }
  });
  return graph;
}

/**
 * Returns the searches of libraries that ignore the costs of cells. They write into the grid, so each search needs a
 * copy.
 */
function gridSearches(grid: Grid): Search[] {
  // This library marks blocked cells with 1 and free ones with 0, the reverse of our grids.
  const walls = new pathfinding.Grid(grid.map((row) => row.map((cost) => (cost === 0 ? 1 : 0))));
  const options = { diagonalMovement: pathfinding.DiagonalMovement.Always };
  return [
    new pathfinding.AStarFinder(options),
    new pathfinding.BestFirstFinder(options),
    new pathfinding.BiAStarFinder(options),
    new pathfinding.BiBestFirstFinder(options),
    new pathfinding.JumpPointFinder(options),
  ].map(
    (finder) =>
      (...trip) =>
        finder.findPath(...trip, walls.clone()),
  );
}

function createGrid(cost: (column: number, row: number) => number): Grid {
  return Array.from({ length: ROWS }, (_, row) =>
    Array.from({ length: COLUMNS }, (_, column) => cost(column, row)),
  );
}

function eachFreeCell(grid: Grid, visit: (x: number, y: number) => void): void {
  grid.forEach((row, y) => {
    row.forEach((cost, x) => {
      if (cost > 0) visit(x, y);
    });
  });
}

/**
 * Draws start and goal among the free cells. They may coincide, and rocks may separate them, so a
 * search must also cope with trips without a path.
 */
function createTrip(grid: Grid): Trip {
  const free: [x: number, y: number][] = [];
  eachFreeCell(grid, (x, y) => free.push([x, y]));
  const draw = () => free[Math.floor(free.length * random())]!;
  return [...draw(), ...draw()];
}
