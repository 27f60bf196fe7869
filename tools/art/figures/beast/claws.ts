/*
 * Paints claw marks with a glow at the projected point ahead of the animal; `way` mirrors their
 * slant when the view's sine is below -0.01.
 */
import type { Context } from '../../common/canvas';
import { fade } from '../../common/colours';
import { withGlow } from '../../common/shapes';
import type { View } from '../View';

/** Paints three bright claw marks in front of an attacking animal. */
export function paintClaws(context: Context, view: View, forward: number, up: number): void {
  const { x, y } = view.project([0, forward, up], 0.42);
  const way = view.sine < -0.01 ? -1 : 1;
  withGlow(context, '#ffd98a', 4, () => {
    for (const cut of [-1, 0, 1]) {
      const left = x + cut * 8;
      const length = cut === 0 ? 19 : 14;
      context.beginPath();
      context.moveTo(left + way * 5, y - length);
      context.quadraticCurveTo(left + way * 8, y, left - way * 6, y + length);
      // Returns past a control point 5 pixels closer to `left`, which leaves a crescent 2.5 pixels
      // wide at half height.
      context.quadraticCurveTo(left + way * 3, y, left + way * 5, y - length);
      context.fillStyle = fade('#fffbe8', 0.95);
      context.fill();
    }
  });
}
