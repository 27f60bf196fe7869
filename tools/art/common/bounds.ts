import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from './canvas';

export interface Bounds {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Returns the smallest rectangle that contains all pixels with at least this opacity, from 1 to 255. */
export function boundsOf(picture: Canvas, alpha = 4): Bounds {
  const { width, height } = picture;
  const bytes = picture.data();
  const isPainted = (x: number, y: number) => bytes[(y * width + x) * 4 + 3]! >= alpha;
  const hasRow = (y: number) => {
    for (let x = 0; x < width; x++) if (isPainted(x, y)) return true;
    return false;
  };
  let top = 0;
  while (top < height && !hasRow(top)) top++;
  if (top === height) return { left: width, top: height, right: 0, bottom: 0 };
  let bottom = height;
  while (!hasRow(bottom - 1)) bottom--;
  let left = width;
  let right = 0;
  for (let y = top; y < bottom; y++) {
    for (let x = 0; x < left; x++) if (isPainted(x, y)) left = x;
    for (let x = width - 1; x >= right; x--) if (isPainted(x, y)) right = x + 1;
  }
  return { left, top, right, bottom };
}

/** A picture whose empty margins are cut off, because they would need most of the memory */
export interface Cutting {
  bounds: Bounds;
  picture: Canvas;
}

export function cutOut(picture: Canvas, bounds = boundsOf(picture)): Cutting {
  const { left, top, right, bottom } = bounds;
  const [width, height] = [Math.max(1, right - left), Math.max(1, bottom - top)];
  return {
    bounds,
    picture: paintCanvas(width, height, (context) => context.drawImage(picture, -left, -top)),
  };
}
