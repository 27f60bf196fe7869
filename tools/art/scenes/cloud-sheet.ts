import type { Canvas } from '@napi-rs/canvas';
import type { SheetData } from '#engine/SpriteSheet';
import { paintCanvas, toPng } from '../common/canvas';
import { heapedCloud, paintMist } from '../common/clouds';
import type { ArtFile } from '../job';
import { seededRandom } from '../random';

const WIDTH = 280;
const HEIGHT = 130;

/** The clouds that drift below a map (yun) and the veils of mist above it (wu). The game enlarges them. */
export function cloudPictures(): Record<string, Canvas> {
  const random = seededRandom(6);
  const heap = () => heapedCloud(random, WIDTH, HEIGHT);
  // Heroes must stay visible behind it.
  const mist = () =>
    paintCanvas(WIDTH, HEIGHT, (context) =>
      paintMist(context, random, [70, 45, 140, 40], 9, undefined, 0.16),
    );
  return { yun0: heap(), yun1: heap(), yun2: heap(), wu0: mist(), wu1: mist() };
}

export async function cloudSheet(folder: string): Promise<ArtFile[]> {
  const pictures = Object.entries(cloudPictures());
  const sheet = paintCanvas(WIDTH, HEIGHT * pictures.length, (context) => {
    for (const [index, [, picture]] of pictures.entries()) {
      context.drawImage(picture, 0, index * HEIGHT);
    }
  });
  const frames = pictures.map(([name], index) => {
    return [name, { frame: { x: 0, y: index * HEIGHT, w: WIDTH, h: HEIGHT } }];
  });
  const data: SheetData = { frames: Object.fromEntries(frames), meta: { image: 'cloud.png' } };
  return [
    { path: `${folder}/cloud.png`, data: await toPng(sheet) },
    { path: `${folder}/cloud.json`, data: new TextEncoder().encode(JSON.stringify(data)) },
  ];
}
