import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from '../../common/canvas';
import { rays } from '../../effects/painters/frames';

const SIZE = 400;

/** Paints the light that appears behind a new item. */
export function paintLight(): Canvas {
  return paintCanvas(SIZE, SIZE, (context) => {
    context.translate(SIZE / 2, SIZE / 2);
    rays('#ffd88a', SIZE / 2)(context, 0);
  });
}
