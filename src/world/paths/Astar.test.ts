/*
 * Runs `Astar` on small maps written as rows of digits and compares its answers, turned into text,
 * with fixed paths. The faked clock stands still, so a search normally answers inside the
 * `getPath` call. The last group makes the clock jump, so that a search must continue through
 * `ticker.step()`.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { Point } from '#engine/geometry';
import { ticker } from '#engine/time/ticker';
import { forgetSingletons } from '#framework/core/singleton';
import { MapInfo } from '../map/MapInfo';
import { Astar } from './Astar';

beforeEach(() => {
  forgetSingletons();
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

function finderOn(...rows: string[]): Astar {
  const columns = rows[0]!.length;
  const finder = new Astar();
  finder.bindMap(
    MapInfo.decodeFromArray([
      '1',
      '',
      columns,
      rows.length,
      0,
      0,
      [0, 0],
      {},
      rows.join(''),
      false,
      [],
    ]),
  );
  return finder;
}

/**
 * Keeps null ('null', start outside the map) apart from a path without cells ('').
 */
const cells = (path: Point[] | null): string =>
  path ? path.map(({ x, y }) => `${x},${y}`).join(' ') : 'null';

describe('finding a path', () => {
  const rock = ['11111111', '11110111', '11110111', '11110111', '11111111', '11111111'];
  const swamp = ['1111111', '1199911', '1199911', '1111111'];
  const wall = ['1111011', '1111011', '1111011'];
  const road = ['11111'];

  // Paths run from the goal back and leave out the start. Around the rock, the cells are 6,2 5,3
  // 4,4 3,3 2,2: 5,3 lies on a straight line and is dropped, 4,4 is a turn, and the last two
  // always stay.
  it.each([
    ['around a rock', rock, [1, 2, 6, 2], '6,2 4,4 3,3 2,2'],
    ['around expensive ground', swamp, [0, 1, 6, 1], '6,1 5,1 3,0 2,1 1,1'],
    ['as near as possible to a goal behind a wall', wall, [0, 0, 6, 2], '3,2 2,2 1,1'],
    ['towards a goal outside the map', road, [0, 0, 9, 3], '4,0 1,0'],
    ['in a straight line', road, [0, 0, 4, 0], '4,0 1,0'],
    ['of two cells', road, [0, 0, 2, 0], '2,0 2,0 1,0'],
    ['of one cell', road, [0, 0, 1, 0], '1,0'],
    ['to its own start', road, [1, 0, 1, 0], ''],
    ['from a cell that is walled in', ['101'], [0, 0, 2, 0], ''],
    ['from outside the map', road, [5, 0, 1, 0], 'null'],
    ['from outside the map, on the left', road, [-1, 0, 1, 0], 'null'],
  ] as const)('returns the right result for a path %s', (_, grid, [x1, y1, x2, y2], expected) => {
    const answer = vi.fn();
    expect(finderOn(...grid).getPath(x1, y1, x2, y2, answer, 'extra')).toBeUndefined();
    expect(answer).toHaveBeenCalledExactlyOnceWith(
      expect.toSatisfy((path) => cells(path) === expected),
      'extra',
    );
  });

  it('stops the search after 2048 cells and returns a path towards the goal', () => {
    const open = Array.from({ length: 90 }, () => '1'.repeat(90));
    // Row 89 stays open, so the goal can be reached, but the search hits its limit before it gets
    // around the wall.
    for (let row = 0; row < 89; row++) open[row] = `${'1'.repeat(80)}0${'1'.repeat(9)}`;
    const answer = vi.fn();
    finderOn(...open).getPath(40, 0, 89, 0, answer);
    expect(cells(answer.mock.calls[0]![0])).toBe('79,0 41,0');
  });

  it('finds the last free cell in a given direction', () => {
    const finder = finderOn('1111', '1101', '1111');
    const answer = vi.fn();
    // Five faces give four answers, because a face without an entry in `FACE_POS` is ignored
    // without a callback.
    for (const face of [2, 0, 1, 4, 8]) finder.getPathByDirection(1, 1, face, answer);
    expect(answer.mock.calls.map(([path]) => cells(path))).toEqual(['1,1', '1,2', '2,2', '1,0']);
  });
});

describe('a search that takes longer than a frame allows', () => {
  const open = Array.from({ length: 60 }, () => '9'.repeat(60));

  /** Makes each call of `Date.now` take 3 ms. */
  function slowDown(): void {
    const now = Date.now();
    let looks = 0;
    // A slice with its full 5 ms reads 0 at its start, 3 after 64 cells and 6 after 128, where it
    // pauses.
    vi.spyOn(Date, 'now').mockImplementation(() => now + 3 * looks++);
  }

  afterEach(() => vi.restoreAllMocks());

  it('continues a long path search in the next frames', () => {
    slowDown();
    const answer = vi.fn();
    expect(finderOn(...open).getPath(0, 0, 59, 59, answer)).toEqual({ stop: false });
    expect(answer).not.toHaveBeenCalled();
    for (let frame = 0; frame < 100; frame++) ticker.step();
    expect(answer).toHaveBeenCalledOnce();
    expect(cells(answer.mock.calls[0]![0])).toBe('59,59 1,1');
  });

  it('never returns a path once the search has been stopped', () => {
    slowDown();
    const answer = vi.fn();
    // There is a handle only because the slow clock interrupts the first slice. The next frame
    // sees `stop` and recycles the search.
    finderOn(...open).getPath(0, 0, 59, 59, answer)!.stop = true;
    for (let frame = 0; frame < 100; frame++) ticker.step();
    expect(answer).not.toHaveBeenCalled();
  });
});
