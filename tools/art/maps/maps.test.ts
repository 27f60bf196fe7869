import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import type { Point } from '#engine/geometry';
import { MapInfo } from '#world/map/MapInfo';
import { Astar } from '#world/paths/Astar';
import { paintCanvas } from '../common/canvas';
import { mapRow } from './output';
import type { PaintedMap } from './PaintedMap';
import { CELL_HEIGHT, CELL_WIDTH, type Cell, centreOf, type MapId, places } from './places';
import { plans } from './plans';

describe.each(Object.keys(plans) as MapId[])('map %s', (id) => {
  const place = places[id];
  let painted: PaintedMap;
  let map: MapInfo;
  beforeAll(() => {
    painted = plans[id][1]();
    map = MapInfo.decodeFromArray(mapRow(id, painted));
  });
  // Stop the clock. Otherwise a search for a path that takes long would pause and continue in the next frame.
  beforeEach(() => {
    vi.useFakeTimers();
    return () => vi.useRealTimers();
  });

  it('on a painted map, the hero can walk to every monster and to both ends of each flight to other monsters', () => {
    const landings = place.flights.flatMap(({ points }) => around(points[2]));
    const goals = [...place.monsters, ...place.flights.map((it) => it.points), landings].flat();
    const unreached = goals.filter((goal) => {
      const end = wayTo(map, goal)?.[0];
      return end?.x !== goal[0] || end.y !== goal[1];
    });
    expect(unreached).toEqual([]);
  });

  it('the hero cannot walk through things that are painted on a map, such as trees', () => {
    const { scenery } = painted;
    const things = paintCanvas(place.columns * CELL_WIDTH, place.rows * CELL_HEIGHT, (context) =>
      scenery.paint(context, () => false),
    );
    const context = things.getContext('2d');
    const opacity = (cell: Cell) => context.getImageData(...centreOf(cell), 1, 1).data[3]! / 255;
    const free = allCells(map).filter(([column, row]) => map.getWalk(column, row) > 0);
    expect(free.length).toBeGreaterThan(120);
    // Shadows are free to walk on. Where they overlap, they have an opacity of up to 0.6.
    expect(free.filter((cell) => opacity(cell) > 0.8)).toEqual([]);
  });

  it("the hero's flight to the next group of monsters starts beside the previous group", () => {
    const groups = place.flights.length > 0 ? place.monsters : [];
    const flights = groups.map((cells) => cells.map((cell) => map.getNearPoint(...cell)?.index));
    expect(flights).toEqual(groups.map((cells, index) => cells.map(() => index)));
  });
});

/** Returns the cells where a flight that ends in this cell may land: the cell itself, or one above or left of it. */
function around([column, row]: Cell): Cell[] {
  return [
    [column, row],
    [column - 1, row],
    [column, row - 1],
    [column - 1, row - 1],
  ];
}

function allCells({ columns, rows }: MapInfo): Cell[] {
  return Array.from({ length: columns * rows }, (_, index) => [
    index % columns,
    Math.floor(index / columns),
  ]);
}

function wayTo(map: MapInfo, goal: Cell): Point[] | null {
  const finder = new Astar();
  finder.bindMap(map);
  let way: Point[] | null = null;
  finder.getPath(...map.birthPoint!, ...goal, (path) => {
    way = path;
  });
  return way;
}
