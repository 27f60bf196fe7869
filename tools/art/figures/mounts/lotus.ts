/*
 * Paints a lotus from two rings of petals around a golden centre. The petals are computed afresh
 * for each view and phase, then sorted by depth; paint splits them at depth 0 to slip the centre
 * between the far and the near ones, and paintFront repeats the nearest over the rider.
 */
import type { Context } from '../../common/canvas';
import { fade } from '../../common/colours';
import { disc, gradient, oval, strokeLine, withGlow } from '../../common/shapes';
import type { View } from '../View';
import type { MountPainter } from './Mount';

interface Ring {
  count: number;
  /** Distances from the centre of the flower at which the petals start and end. */
  from: number;
  to: number;
  width: number;
  /** Height of the petals' tips. */
  up: number;
  shades: readonly string[];
}

const BELOW = -14;
const rings: readonly Ring[] = [
  { count: 9, from: 14, to: 62, width: 25, up: -12, shades: ['#ffd3e6', '#ff8fbd', '#d94f92'] },
  { count: 8, from: 8, to: 46, width: 21, up: 5, shades: ['#ffffff', '#ffc4dd', '#f07aaf'] },
];

/** A lotus in full bloom with slowly moving petals. */
export const lotus: MountPainter = {
  paint(context, view, phase) {
    const petals = petalsOf(context, view, phase);
    oval(context, { x: 0, y: 15 }, 34, 17, '#d94f92');
    for (const { depth, paint } of petals) if (depth < 0) paint();
    paintHeart(context);
    for (const { depth, paint } of petals) if (depth >= 0) paint();
  },

  paintFront(context, view, phase) {
    // Depth comes from a direction of length 1, so it runs from -1 to 1, and 0.3 keeps the petals
    // that clearly point towards the viewer.
    for (const { depth, paint } of petalsOf(context, view, phase)) if (depth > 0.3) paint();
  },

  glow(context, _, phase) {
    withGlow(context, '#ffb0d8', 14, () => {
      oval(context, { x: 0, y: 10 }, 56, 26, fade('#ffc8e4', 0.45));
      for (const spark of [0, 1, 2, 3, 4]) {
        // A step of 1.26 is about a fifth of a circle, which spreads the five sparks evenly.
        const place = spark * 1.26 + phase / 2;
        const at = { x: 64 * Math.sin(place), y: 14 + 26 * Math.cos(place) };
        disc(context, at, 2 + Math.sin(phase + spark), '#fff4c0');
      }
    });
  },
};

/** Returns the petals from the farthest to the nearest. */
function petalsOf(context: Context, view: View, phase: number) {
  return rings
    .flatMap((ring) =>
      Array.from({ length: ring.count }, (_, index) => {
        // The offset turns the rings against each other: the first outer petal is at 14 / 16 of 40
        // degrees, which is 35, and the first inner one at half of 45, which is 22.5.
        const angle = (2 * Math.PI * (index + ring.from / 16)) / ring.count;
        const middle = view.project([Math.sin(angle), Math.cos(angle), 0]);
        const breath = Math.sin(phase + index * 2) * 1.6;
        return { depth: middle.depth, paint: () => paintPetal(context, view, ring, angle, breath) };
      }),
    )
    .sort((one, other) => one.depth - other.depth);
}

function paintPetal(context: Context, view: View, ring: Ring, angle: number, breath: number): void {
  const { from, to, width, up, shades } = ring;
  const [sine, cosine] = [Math.sin(angle), Math.cos(angle)];
  // Turns distances along and across the petal into side and forward ones.
  const at = (away: number, aside: number, height: number) =>
    view.project([sine * away + cosine * aside, cosine * away - sine * aside, height], 0.5);
  const base = at(from, 0, BELOW);
  const tip = at(to, 0, up + breath);
  // A quadratic curve goes only half as far aside as its control point, so points 25 to the left
  // and right give a petal about 25 wide.
  const bulge = (from + to) * 0.55;
  const [left, right] = [-width, width].map((aside) => at(bulge, aside, BELOW - 3));
  context.beginPath();
  context.moveTo(base.x, base.y);
  context.quadraticCurveTo(left!.x, left!.y, tip.x, tip.y);
  context.quadraticCurveTo(right!.x, right!.y, base.x, base.y);
  context.fillStyle = gradient(context, [base.x, base.y], [tip.x, tip.y], ...shades);
  context.fill();
  strokeLine(context, '#b03a78', 1.4);
}

/** Paints the golden centre of the flower with its seeds, on which the rider stands. */
function paintHeart(context: Context): void {
  // The darker oval sits 3 units lower and shows as the edge of the golden one.
  oval(context, { x: 0, y: 8 }, 25, 13, '#c98a1e');
  oval(context, { x: 0, y: 5 }, 25, 13, gradient(context, [0, -8], [0, 18], '#fff3b0', '#f2c14a'));
  for (let seed = 0; seed < 7; seed++) {
    const place = (2 * Math.PI * seed) / 7;
    oval(context, { x: 16 * Math.sin(place), y: 5 + 8 * Math.cos(place) }, 2.6, 1.8, '#a8b84a');
  }
}
