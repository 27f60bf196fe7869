import type { Point } from '#engine/geometry';
import { singleton } from '#framework/core/singleton';
import { Extension } from '#framework/util/resourceNames';
import { zeroize } from '#framework/values/texts';
import { GPathUtils } from '../paths/GPathUtils';
import { WalkGrid } from '../paths/WalkGrid';
import { gridHeight, gridWidth } from './cells';

export type Cell = readonly [column: number, row: number];

/** Cells that a flight passes through, with its duration in milliseconds at the end */
type FragmentRow = readonly (Cell | number)[];

/** A row of the table "maps". */
export type MapRow = readonly [
  id: string,
  name: string,
  columns: number,
  rows: number,
  width: number,
  height: number,
  birthPoint: Cell,
  monsterList: Record<string, Cell[]>,
  walk: string,
  hasPng: boolean,
  flyLines: readonly (readonly FragmentRow[])[],
  clouds?: readonly [up?: Cell[], down?: Cell[]],
  caijiPoints?: Record<string, unknown>,
  tileSize?: readonly [width: number, height: number],
];

export interface FlyFragment {
  time: number;
  points: Point[];
}

/** Flight from one clearing of monsters to the next */
export interface FlyLine {
  index: number;
  /** Cell where the flight starts. Like `end`, it is missing if the table row has no cells for the flight. */
  start?: Point;
  end?: Point;
  fragments: FlyFragment[];
}

const DEFAULT_FLIGHT_TIME = 600;
const DEFAULT_TILE_SIZE = 256;

/** The static data of one map */
export class MapInfo {
  /** Folder of all map pictures */
  static readonly RootPath = 'm/';

  id = '';
  name = '';
  columns = 0;
  rows = 0;
  width = 0;
  height = 0;
  /** Cell where the hero enters */
  birthPoint?: Cell;
  /** Cells of each monster group */
  monsterList: Record<string, Cell[]> = {};
  pathdata = new WalkGrid(0, 0, '');
  /** Whether the map has two layers of tiles: a near one, on which units stand, and a far one below it */
  hasPng = true;
  groups: FlyLine[] = [];
  cloudUp: Cell[] = [];
  cloudDown: Cell[] = [];
  caijiPoints: Record<string, unknown> = {};
  pWidth = DEFAULT_TILE_SIZE;
  pHeight = DEFAULT_TILE_SIZE;
  /** Last column and row of tiles, from 0 */
  maxPicX = 0;
  maxPicY = 0;
  /** Name of the folder with the map's tiles. Maps with the same folder also share their walk grid. */
  resPath = '';

  static decodeFromArray(row: MapRow): MapInfo {
    const map = new MapInfo();
    const [id, name, columns, rows, width, height, birthPoint, monsterList, walk, ...rest] = row;
    const [hasPng, flyLines, clouds, caijiPoints, tileSize] = rest;
    map.id = map.resPath = id;
    map.name = name;
    map.width = width;
    map.height = height;
    map.columns = columns || Math.trunc(width / gridWidth);
    map.rows = rows || Math.trunc(height / gridHeight);
    map.birthPoint = birthPoint;
    map.monsterList = monsterList ?? {};
    map.pathdata = new WalkGrid(map.columns, map.rows, walk);
    map.hasPng = Boolean(hasPng);
    map.groups = (flyLines ?? []).map(decodeFlyLine);
    map.cloudUp = clouds?.[0] ?? [];
    map.cloudDown = clouds?.[1] ?? [];
    map.caijiPoints = caijiPoints ?? {};
    map.pWidth = tileSize?.[0] || DEFAULT_TILE_SIZE;
    map.pHeight = tileSize?.[1] || DEFAULT_TILE_SIZE;
    map.maxPicX = Math.ceil(width / map.pWidth) - 1;
    map.maxPicY = Math.ceil(height / map.pHeight) - 1;
    singleton(GPathUtils).regPath(map.pathdata, id);
    return map;
  }

  get walkGrid(): WalkGrid {
    return singleton(GPathUtils).getPath(this.resPath) ?? this.pathdata;
  }

  /** Returns the cost of walking into a cell: 0 if it is blocked, -1 outside the map. */
  getWalk(column: number, row: number): number {
    return this.walkGrid.getCost(column, row);
  }

  setResPath(path: string): void {
    this.resPath = path;
  }

  /** Returns the path of a tile picture of the far layer. */
  getUriDown(column: number, row: number): string {
    return `${MapInfo.RootPath}${this.resPath}/${tileName(column, row)}${Extension.JPG}`;
  }

  /** Returns the path of a tile picture of the near layer. */
  getUriUp(column: number, row: number): string {
    return `${MapInfo.RootPath}${this.resPath}_1/${tileName(column, row)}${Extension.PNG}`;
  }

  hasFlyLine(): boolean {
    return this.groups.some((group) => group.fragments.length > 0);
  }

  getLineCount(): number {
    return this.hasFlyLine() ? this.groups.length - 1 : 0;
  }

  /** Returns the destination of the first flight line that touches the cell. */
  checkPosAtInLine(cell: Readonly<Point>): Point | undefined {
    const isHere = (point: Point) => point.x === cell.x && point.y === cell.y;
    return this.groups.find((group) => group.fragments.some(({ points }) => points.some(isHere)))
      ?.end;
  }

  /** Returns the flight line that starts nearest to the cell. */
  getNearPoint(column: number, row: number): FlyLine | undefined {
    let nearest: FlyLine | undefined;
    let shortest = Number.POSITIVE_INFINITY;
    for (const group of this.groups) {
      if (!group.start) continue;
      const distance = (group.start.x - column) ** 2 + (group.start.y - row) ** 2;
      if (distance >= shortest) continue;
      shortest = distance;
      nearest = group;
    }
    return nearest;
  }
}

const tileName = (column: number, row: number): string => zeroize(row, 3) + zeroize(column, 3);

function decodeFlyLine(rows: readonly FragmentRow[], index: number): FlyLine {
  const fragments = rows.map(decodeFragment);
  return {
    index,
    start: fragments[0]?.points[0],
    end: fragments.at(-1)?.points.at(-1),
    fragments,
  };
}

function decodeFragment(row: FragmentRow): FlyFragment {
  const last = row.at(-1);
  return {
    time: typeof last === 'number' && last > 0 ? last : DEFAULT_FLIGHT_TIME,
    points: row.filter((entry) => typeof entry !== 'number').map(([x, y]) => ({ x, y })),
  };
}
