/*
 * Paints a gourd that lies along the direction of flight, from two balls, a sash and a mouth. Both
 * paint and paintFront take the same sorted parts from partsOf, so the parts repeated above the
 * rider match those below. The light is a separate step with its own streaks.
 */
import type { Context } from '../../common/canvas';
import { fade } from '../../common/colours';
import { disc, gradient, oval, strokeLine, trace, withGlow } from '../../common/shapes';
import type { View } from '../View';
import type { MountPainter } from './Mount';

const TILT = 0.5;
const LIGHT = '#ffd98a';

/** A large gourd with a red sash and light behind it. */
export const gourd: MountPainter = {
  paint(context, view, phase) {
    for (const { paint } of partsOf(context, view, phase)) paint();
  },

  paintFront(context, view, phase) {
    // From the front, the small ball at 26 and the mouth at 50 pass this bound; from behind, the
    // large ball at -19 has depth 19 and passes alone.
    for (const { depth, paint } of partsOf(context, view, phase)) if (depth > 18) paint();
  },

  glow(context, view, phase) {
    withGlow(context, LIGHT, 8, () => {
      for (const side of [-1, 0, 1]) {
        // The side shifts the phase, so the streaks change length out of step, between 14 and 30.
        const length = 22 + 8 * Math.sin(phase + side * 2);
        const start = view.project([side * 14, -46, -22], TILT);
        const end = view.project([side * 17, -46 - length, -22], TILT);
        trace(context, [start, end], false);
        strokeLine(context, fade(LIGHT, 0.75), 4);
      }
    });
  },
};

/** Returns the parts of the gourd and its sash from the farthest to the nearest. */
function partsOf(context: Context, view: View, phase: number) {
  return [
    { forward: -19, paint: () => paintBall(context, view, -19, 32) },
    { forward: 7, paint: () => paintSash(context, view, phase) },
    { forward: 26, paint: () => paintBall(context, view, 26, 21) },
    { forward: 50, paint: () => paintMouth(context, view) },
  ]
    .map(({ forward, paint }) => ({ depth: view.project([0, forward, 0]).depth, paint }))
    .sort((one, other) => one.depth - other.depth);
}

function paintBall(context: Context, view: View, forward: number, radius: number): void {
  // A larger ball has a lower centre, -23.6 for radius 32 and -14.8 for 21, so the tops of both
  // stay near one level.
  const middle = view.project([0, forward, 2 - radius * 0.8], TILT);
  const { x, y } = middle;
  const shades = ['#ffe9a0', '#f5a93a', '#b85a14'];
  const light = gradient(
    context,
    [x - radius / 2, y - radius],
    [x + radius / 3, y + radius],
    ...shades,
  );
  oval(context, middle, radius + 1.4, radius * 0.9 + 1.4, '#7a3808');
  oval(context, middle, radius, radius * 0.9, light);
  const shine = { x: x - radius * 0.42, y: y - radius * 0.4 };
  oval(context, shine, radius * 0.3, radius * 0.17, 'rgba(255,255,255,0.65)', -0.6);
}

/** Paints a sash around the gourd's waist, with waving ends. */
function paintSash(context: Context, view: View, phase: number): void {
  const knot = view.project([0, 7, -14], TILT);
  oval(context, knot, 19, 18, '#8a1420');
  oval(
    context,
    knot,
    17.5,
    16.5,
    gradient(context, [0, knot.y - 17], [0, knot.y + 17], '#ff6a5a', '#c0202c'),
  );
  for (const side of [-1, 1]) {
    const wave = 4 * Math.sin(phase + side);
    const from = view.project([side * 16, 7, -16], TILT);
    // The ends are placed on the picture and not through the view, so they hang 26 units down from
    // whichever side the gourd is seen.
    const to = { x: from.x + side * 9 + wave, y: from.y + 26 };
    context.beginPath();
    context.moveTo(from.x, from.y);
    context.quadraticCurveTo(from.x + side * 14, from.y + 10, to.x, to.y);
    strokeLine(context, '#8a1420', 7);
    strokeLine(context, '#e8404a', 4.6);
    disc(context, to, 3.4, LIGHT);
  }
}

function paintMouth(context: Context, view: View): void {
  // The neck starts at 44, inside the front ball, which reaches 26 + 21 = 47, so no gap shows
  // between them.
  const neck = view.project([0, 44, -12], TILT);
  const rim = view.project([0, 54, -11], TILT);
  trace(context, [neck, rim], false);
  strokeLine(context, '#7a3808', 14);
  strokeLine(context, '#f0a43a', 11);
  disc(context, rim, 7.4, '#7a3808');
  disc(context, rim, 6, '#ff5a4a');
}
