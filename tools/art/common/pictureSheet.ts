import type { Canvas } from '@napi-rs/canvas';
import type { SheetData } from '#engine/SpriteSheet';
import type { ArtFile } from '../job';
import { paintCanvas, toPng } from './canvas';

const WIDEST = 1024;
/** Keeps neighbours from shining through when a picture is scaled. */
const GAP = 2;

/** Several pictures in one PNG, and beside it a JSON file that says where each lies. */
export async function pictureSheet(
  path: string,
  pictures: Record<string, Canvas>,
  scale = 1,
): Promise<ArtFile[]> {
  const places = arrange(Object.values(pictures));
  const sheet = paintCanvas(
    Math.max(...places.map(({ x, picture }) => x + picture.width)),
    Math.max(...places.map(({ y, picture }) => y + picture.height)),
    (context) => {
      for (const { picture, x, y } of places) context.drawImage(picture, x, y);
    },
  );
  const frames = Object.keys(pictures).map((name, index) => {
    const { x, y, picture } = places[index]!;
    return [name, { frame: { x, y, w: picture.width, h: picture.height } }];
  });
  const data: SheetData = {
    frames: Object.fromEntries(frames),
    meta: { image: `${path.split('/').pop()}.png`, scale },
  };
  return [
    { path: `${path}.png`, data: await toPng(sheet) },
    { path: `${path}.json`, data: Buffer.from(JSON.stringify(data)) },
  ];
}

/** Places the pictures in rows. */
function arrange(pictures: readonly Canvas[]) {
  let x = 0;
  let y = 0;
  let rowHeight = 0;
  return pictures.map((picture) => {
    if (x > 0 && x + picture.width > WIDEST) {
      x = 0;
      y += rowHeight + GAP;
      rowHeight = 0;
    }
    const place = { picture, x, y };
    x += picture.width + GAP;
    rowHeight = Math.max(rowHeight, picture.height);
    return place;
  });
}
