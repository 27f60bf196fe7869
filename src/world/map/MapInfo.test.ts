import { beforeEach, describe, expect, it, vi } from 'vitest';
import { forgetSingletons } from '#framework/core/singleton';
import { grid2Map, map2Grid } from './cells';
import { MapInfo, type MapRow } from './MapInfo';

beforeEach(forgetSingletons);

const row: MapRow = [
  '1305',
  'field',
  0,
  0,
  300,
  1000,
  [1, 2],
  { 1: [[3, 4]] },
  `10${'1'.repeat(122)}`,
  true,
  [
    [[[40, 100], [12, 96], 1000]],
    [
      [[1, 1], [2, 2], 0],
      [
        [2, 2],
        [9, 9],
      ],
    ],
  ],
  [[[5, 5]]],
  undefined,
  [256, 512],
];

describe("a map's table row", () => {
  it("reads size, tiles and clouds from a map's table row", () => {
    const map = MapInfo.decodeFromArray(row);
    expect(map).toMatchObject({ columns: 4, rows: 31, maxPicX: 1, maxPicY: 1, pHeight: 512 });
    expect(map).toMatchObject({ cloudUp: [[5, 5]], cloudDown: [], caijiPoints: {} });
    expect([map.getWalk(0, 0), map.getWalk(1, 0), map.getWalk(4, 0), map.getWalk(-1, 1)]).toEqual([
      1, 0, -1, -1,
    ]);
  });

  it("builds the addresses of a map's picture tiles from the map's resource path", () => {
    const map = MapInfo.decodeFromArray(row);
    expect(map.getUriDown(12, 4)).toBe('m/1305/004012.jpg');
    map.setResPath('1423');
    expect(map.getUriUp(12, 4)).toBe('m/1423_1/004012.png');
  });

  it('maps with the same resource path share the information about where units can walk', () => {
    const map = MapInfo.decodeFromArray(row);
    const other = MapInfo.decodeFromArray(['2', '', 1, 1, 64, 32, [0, 0], {}, '7', false, []]);
    map.setResPath('2');
    expect(map.getWalk(0, 0)).toBe(7);
    expect([other.hasFlyLine(), other.getLineCount(), other.getNearPoint(0, 0)]).toEqual([
      false,
      0,
      undefined,
    ]);
  });

  it("reads the paths on which heroes fly from one group of monsters to the next from a map's table row", () => {
    const map = MapInfo.decodeFromArray(row);
    expect(map.groups[0]).toEqual({
      index: 0,
      start: { x: 40, y: 100 },
      end: { x: 12, y: 96 },
      fragments: [
        {
          time: 1000,
          points: [
            { x: 40, y: 100 },
            { x: 12, y: 96 },
          ],
        },
      ],
    });
    expect(map.groups[1]!.fragments.map(({ time }) => time)).toEqual([600, 600]);
    expect(map.getLineCount()).toBe(1);
    expect(map.getNearPoint(3, 3)).toBe(map.groups[1]);
    expect(map.checkPosAtInLine({ x: 2, y: 2 })).toEqual({ x: 9, y: 9 });
    expect(map.checkPosAtInLine({ x: 7, y: 7 })).toBeUndefined();
  });
});

it('converts positions to cells and back', () => {
  const point = { x: 130, y: 70 };
  expect(map2Grid(point, { x: 0, y: 0 })).toEqual({ x: 2, y: 2 });
  expect(grid2Map(map2Grid(point))).toBe(point);
  expect(point).toEqual({ x: 160, y: 80 });

  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(map2Grid(undefined)).toEqual({ x: 0, y: 0 });
  expect(error).toHaveBeenCalledExactlyOnceWith('地图位置为空');
});
