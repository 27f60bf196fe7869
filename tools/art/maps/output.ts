import type { Canvas } from '@napi-rs/canvas';
import type { MapRow } from '#world/map/MapInfo';
import { paintCanvas, toJpeg, toPng } from '../common/canvas';
import type { ArtFile, ArtOutput } from '../job';
import type { PaintedMap } from './PaintedMap';
import { CELL_HEIGHT, CELL_WIDTH, type MapId, places } from './places';

const TILE = 512;
const MINI = 320;

/** Cuts a painted map into the files that the game loads, and describes it for the tables. */
export async function mapOutput(id: MapId, map: PaintedMap): Promise<ArtOutput> {
  const { picture, far } = map;
  const ground = far ?? picture;
  const files = [
    { path: `m/${id}/mini.jpg`, data: await toJpeg(scaleDown(ground)) },
    ...(await cutTiles(ground, `m/${id}`, 'jpg')),
    ...(far ? await cutTiles(picture, `m/${id}_1`, 'png') : []),
  ];
  return { files, rows: [{ table: 'maps', id, row: [...mapRow(id, map)] }] };
}

export function mapRow(id: MapId, { far, grid }: PaintedMap): MapRow {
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
    Boolean(far),
    flights.map(({ points, milliseconds }) => [[...points, milliseconds]]),
    [mist, clouds],
    {},
    [TILE, TILE],
  ];
}

/** The game shows it blurred until the tiles are there. */
function scaleDown(picture: Canvas): Canvas {
  const scale = MINI / Math.max(picture.width, picture.height);
  return paintCanvas(picture.width * scale, picture.height * scale, (context) => {
    context.imageSmoothingQuality = 'high';
    context.scale(scale, scale);
    context.drawImage(picture, 0, 0);
  });
}

/** Tiles at the right and lower edge have the full size too: the game would stretch smaller ones. */
function cutTiles(picture: Canvas, folder: string, type: 'jpg' | 'png'): Promise<ArtFile[]> {
  const encode = type === 'jpg' ? toJpeg : toPng;
  const tiles: Promise<ArtFile>[] = [];
  for (let row = 0; row * TILE < picture.height; row++) {
    for (let column = 0; column * TILE < picture.width; column++) {
      const tile = paintCanvas(TILE, TILE, (context) =>
        context.drawImage(picture, -column * TILE, -row * TILE),
      );
      const path = `${folder}/${digits(row)}${digits(column)}.${type}`;
      tiles.push(encode(tile).then((data) => ({ path, data })));
    }
  }
  return Promise.all(tiles);
}

const digits = (index: number): string => String(index).padStart(3, '0');
