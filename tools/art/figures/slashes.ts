import type { Canvas } from '@napi-rs/canvas';
import type { Cell } from '../common/Cell';
import type { Context } from '../common/canvas';
import { fade } from '../common/colours';
import { withGlow } from '../common/shapes';
import type { Point, View } from './View';

/** Bright trails of an attack: three of claws, or one of anything else */
export interface Slashes {
  count: 1 | 3;
  /** Size relative to the claws of a small animal. */
  size: number;
}

/** Returns a picture of a figure with the trails of its attack, which are behind the figure if it looks away. */
export function addSlashes(
  cell: Cell,
  figure: Canvas,
  view: View,
  point: Point,
  slashes: Slashes,
): Canvas {
  return cell.paint((context) => {
    if (view.fromBehind) paintSlashes(context, view, point, slashes);
    context.save();
    context.resetTransform();
    context.drawImage(figure, 0, 0);
    context.restore();
    if (!view.fromBehind) paintSlashes(context, view, point, slashes);
  });
}

function paintSlashes(context: Context, view: View, point: Point, { count, size }: Slashes): void {
  const { x, y } = view.project(point, 0.42);
  context.save();
  context.translate(x, y);
  context.scale(size * (count === 1 ? 2 : 1), size);
  withGlow(context, '#ffd98a', 4, () => {
    for (const cut of count === 1 ? [0] : [-1, 0, 1]) {
      const left = cut * 8;
      const length = cut === 0 ? 19 : 14;
      context.beginPath();
      context.moveTo(left + 5, -length);
      context.quadraticCurveTo(left + 8, 0, left - 6, length);
      context.quadraticCurveTo(left + 3, 0, left + 5, -length);
      context.fillStyle = fade('#fffbe8', 0.95);
      context.fill();
    }
  });
  context.restore();
}
