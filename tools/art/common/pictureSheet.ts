import type { Canvas } from '@napi-rs/canvas';
import type { SheetData } from '#engine/files/SpriteSheet';
import type { ArtFile } from '../job';
import { encodeDrawing, paintCanvas } from './canvas';
import { pack } from './pack';

/** Distance between the pictures on a sheet, so that a scaled picture shows nothing of its neighbours */
const GAP = 2;

/** Returns the files that `pictureSheet` creates. */
export const sheetFiles = (path: string): string[] => [`${path}.png`, `${path}.json`];

/** Creates a sprite sheet and a JSON file with the positions of its pictures. */
export async function pictureSheet(
  path: string,
  pictures: Record<string, Canvas>,
  scale = 1,
): Promise<ArtFile[]> {
  const { width, height, places } = pack(Object.values(pictures), GAP);
  const frames = Object.entries(pictures).map(([name, picture], index) => {
    return [name, { frame: { ...places[index]!, w: picture.width, h: picture.height } }] as const;
  });
  const sheet = paintCanvas(width, height, (context) => {
    for (const [name, { frame }] of frames) context.drawImage(pictures[name]!, frame.x, frame.y);
  });
  const data: SheetData = {
    frames: Object.fromEntries(frames),
    meta: { image: `${path.split('/').pop()}.png`, scale },
  };
  return [
    { path: `${path}.png`, data: await encodeDrawing(sheet) },
    { path: `${path}.json`, data: Buffer.from(JSON.stringify(data)) },
  ];
}
