/*
 * Paints a cloud from overlapping puffs. One routine serves the whole cloud and the part over the
 * rider, so both show the same puffs in the same places.
 */
import type { Context } from '../../common/canvas';
import { gradient, oval, strokeLine } from '../../common/shapes';
import type { View } from '../View';
import type { MountPainter } from './Mount';

/** Round puffs of the cloud from back to front: side, forward, size. */
const puffs = [
  [0, -44, 9],
  [-7, -32, 12],
  [9, -26, 13],
  [-17, -8, 16],
  [17, -6, 16],
  [0, -12, 17],
  [-12, 14, 16],
  [13, 15, 15],
  [0, 24, 17],
  [0, 4, 19],
] as const;

/** A cloud with golden curls. */
export const cloud: MountPainter = {
  // No puff lies more than 44 units from the centre, so a bound of -99 keeps them all, while 9
  // below keeps just the nearest.
  paint: (context, view, phase) => paintPuffs(context, view, phase, -99),
  paintFront: (context, view, phase) => paintPuffs(context, view, phase, 9),
  glow() {},
};

/** Paints the puffs that are nearer to the viewer than `near`. */
function paintPuffs(context: Context, view: View, phase: number, near: number): void {
  // The index shifts each puff's phase, so they bob by up to 1.2 units out of step.
  const places = puffs
    .map(([side, forward, size], index) => ({
      ...view.project([side, forward, -9 + Math.sin(phase + index) * 1.2], 0.45),
      size,
    }))
    .filter(({ depth }) => depth > near)
    .sort((a, b) => a.depth - b.depth);
  for (const puff of places) {
    const { x, y, size } = puff;
    const shades = ['#ffffff', '#f4f3ff', '#b9c6f2'];
    const light = gradient(context, [x, y - size * 0.7], [x, y + size * 0.7], ...shades);
    oval(context, puff, size, size * 0.72, light);
  }
  // Curls go only on puffs of size 16, and come last so that no puff covers them.
  for (const puff of places.filter(({ size }) => size === 16)) paintCurl(context, puff, view);
}

function paintCurl(
  context: Context,
  { x, y, size }: { x: number; y: number; size: number },
  view: View,
): void {
  const way = view.sine < 0 ? -1 : 1;
  context.beginPath();
  context.arc(x, y + size * 0.1, size * 0.42, Math.PI * 0.9, Math.PI * 2.2);
  context.arc(x + way * size * 0.1, y + size * 0.16, size * 0.2, 0.4, Math.PI * 1.2);
  strokeLine(context, '#e8b85a', 1.6);
}
