import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from '../../common/canvas';
import { heapedCloud, paintMist } from '../../common/clouds';
import { seededRandom } from '../../random';

const WIDTH = 280;
const HEIGHT = 130;

/** Paints the cloud that drifts across the screen where players choose a server. */
export const loneCloud = (): Canvas => heapedCloud(seededRandom(4), WIDTH, HEIGHT);

/** Returns the clouds below a map (yun) and the mist above it (wu). The game enlarges them. */
export function cloudPictures(): Record<string, Canvas> {
  const random = seededRandom(6);
  const heap = () => heapedCloud(random, WIDTH, HEIGHT);
  // The mist is thin, because heroes must stay visible behind it.
  const mist = () =>
    paintCanvas(WIDTH, HEIGHT, (context) =>
      paintMist(context, random, [70, 45, 140, 40], 9, undefined, 0.16),
    );
  return { yun0: heap(), yun1: heap(), yun2: heap(), wu0: mist(), wu1: mist() };
}
