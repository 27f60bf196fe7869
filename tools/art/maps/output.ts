import type { Canvas } from '@napi-rs/canvas';
import type { MapRow } from '#world/map/MapInfo';
import { encodeScene, paintCanvas } from '../common/canvas';
import type { ArtFile } from '../job';
import type { PaintedMap } from './PaintedMap';
import { CELL_HEIGHT, CELL_WIDTH, type MapId, places } from './places';

const TILE = 512;
const MINI = 320;
/** Encoding quality of the small picture of a map that is visible until the map's tiles are loaded */
const MINI_QUALITY = 36;

/** Returns the files that `paintMap` creates. */
export function mapFiles(id: MapId): string[] {
  const folder = `m/${id}`;
  const tiles = tilesOf(id).map(([column, row]) => tileName(column, row));
  return [
    `${folder}/mini.jpg`,
    ...tiles.map((name) => `${folder}/${name}.jpg`),
    ...(places[id].floats ? tiles.map((name) => `${folder}_1/${name}.png`) : []),
  ];
}

/** Cuts a map into the files that the game loads. */
export async function paintMap(id: MapId, { paint, paintFar }: PaintedMap): Promise<ArtFile[]> {
  const picture = paint();
  const ground = paintFar?.() ?? picture;
  return [
    { path: `m/${id}/mini.jpg`, data: await encodeScene(scaleDown(ground, picture), MINI_QUALITY) },
    ...(await cutTiles(id, ground, `m/${id}`, 'jpg')),
    ...(paintFar ? await cutTiles(id, picture, `m/${id}_1`, 'png') : []),
  ];
}

/** Returns a map's table row. */
export function mapRow(id: MapId, { paintFar, grid }: PaintedMap): MapRow {
  const { name, columns, rows, birth, monsters, flights, mist, clouds } = places[id];
  return [
    id,
    name,
    columns,
    rows,
    columns * CELL_WIDTH,
    rows * CELL_HEIGHT,
    birth,
    Object.fromEntries(monsters.map((cells, index) => [index + 1, cells])),
    grid.toString(),
    Boolean(paintFar),
    flights.map(({ points, milliseconds }) => [[...points, milliseconds]]),
    [mist, clouds],
    {},
    [TILE, TILE],
  ];
}

/**
 * Returns a small picture of the whole map. The game shows it blurred until the tiles are loaded, so it contains
 * everything on which units stand.
 */
function scaleDown(ground: Canvas, picture: Canvas): Canvas {
  const scale = MINI / Math.max(picture.width, picture.height);
  return paintCanvas(picture.width * scale, picture.height * scale, (context) => {
    context.imageSmoothingQuality = 'high';
    context.scale(scale, scale);
    context.drawImage(ground, 0, 0);
    if (picture !== ground) context.drawImage(picture, 0, 0);
  });
}

/**
 * Cuts a map into tiles. Those at the right and lower edge have the full size, too, because the game would stretch
 * smaller ones.
 */
function cutTiles(
  id: MapId,
  picture: Canvas,
  folder: string,
  type: 'jpg' | 'png',
): Promise<ArtFile[]> {
  return Promise.all(
    tilesOf(id).map(async ([column, row]) => {
      const tile = paintCanvas(TILE, TILE, (context) =>
        context.drawImage(picture, -column * TILE, -row * TILE),
      );
      const path = `${folder}/${tileName(column, row)}.${type}`;
      return { path, data: await encodeScene(tile) };
    }),
  );
}

function tilesOf(id: MapId): [column: number, row: number][] {
  const { columns, rows } = places[id];
  const across = Math.ceil((columns * CELL_WIDTH) / TILE);
  const down = Math.ceil((rows * CELL_HEIGHT) / TILE);
  return Array.from({ length: across * down }, (_, tile) => [
    tile % across,
    Math.floor(tile / across),
  ]);
}

const digits = (index: number): string => String(index).padStart(3, '0');
const tileName = (column: number, row: number): string => digits(row) + digits(column);
