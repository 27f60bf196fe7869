/*
 * Draws ornaments for the hair onto a canvas, at points which the skull's ball supplies for given
 * angles. The shapes are painted from back to front, and many consist of a larger dark one below a
 * smaller bright one, so that an outline remains. Colours come mainly from the hero's look, and
 * the swing of the beads comes from its pose.
 */
import type { Context } from '../../common/canvas';
import { INK, mix } from '../../common/colours';
import { disc, gradient, oval, type Place, strokeLine, trace } from '../../common/shapes';
import type { Ball } from '../Ball';
import type { Hero } from './Hero';

/** Paints a knot of hair on the head, held by a golden ring and a pin. */
export function paintTopknot(context: Context, { look }: Hero, skull: Ball, size = 1): void {
  const crown = skull.at(180, 74, 1.08);
  context.save();
  // Mixes 55 % of the crown's sideways position with 45 % of the skull's middle, so the knot moves
  // less than the crown when the head turns. The shift comes before the scaling: `size` enlarges
  // the knot about this point without moving it.
  context.translate(crown.x * 0.55 + skull.middle.x * 0.45, skull.middle.y - skull.radius * 1.02);
  context.scale(size, size);
  const light = mix(look.hair, look.shine, 0.38);
  const dark = mix(look.hair, '#000000', 0.4);
  const gold = mix('#b9791f', INK, 0.5);

  oval(context, { x: 0, y: -6 }, 7.2, 9, dark);
  const knot = gradient(context, [-7, -13], [7, 0], light, look.hair);
  oval(context, { x: 0, y: -6 }, 6.3, 8.2, knot);

  trace(
    context,
    [
      { x: -13, y: -3.5 },
      { x: 13, y: -6.5 },
    ],
    false,
  );
  strokeLine(context, INK, 4);
  strokeLine(context, look.trim, 2.2);

  const points: [number, number][] = [
    [-8, 1.5],
    [-8.5, -6],
    [-4, -3],
    [0, -9.5],
    [4, -3],
    [8.5, -6],
    [8, 1.5],
  ];
  trace(
    context,
    points.map(([right, down]) => ({ x: right, y: down })),
  );
  const shades = ['#fff2b8', look.trim, '#b9791f'];
  context.fillStyle = gradient(context, [-8, -8], [8, 2], ...shades);
  context.fill();
  strokeLine(context, gold, 1.1);
  disc(context, { x: 0, y: -2.4 }, 2, look.gem);
  context.restore();
}

/** Paints two buns of hair behind the head. */
export function paintBuns(context: Context, { look }: Hero, skull: Ball): void {
  const light = mix(look.hair, look.shine, 0.38);
  const dark = mix(look.hair, '#000000', 0.4);
  for (const side of [-1, 1]) {
    const { x, y } = skull.at(side * 74, 50, 1.14);
    disc(context, { x, y }, 8.2, dark);
    const shades = gradient(context, [x - 7, y - 7], [x + 7, y + 8], light, look.hair);
    disc(context, { x, y }, 7.4, shades);
    context.beginPath();
    // The arc passes over the top of the bun and leaves a gap at the bottom, because angles on a
    // canvas run clockwise from the right.
    context.arc(x, y, 4.2, Math.PI * 0.9, Math.PI * 2.2);
    strokeLine(context, dark, 1);
  }
}

/** Paints a flower and a string of beads below each bun. */
export function paintFlowers(context: Context, { look, pose }: Hero, skull: Ball): void {
  for (const side of [-1, 1]) {
    const place = skull.at(side * 62, 38, 1.1);
    // A place with a depth below -0.1 gets neither beads nor flower; one at -0.05 still gets both.
    if (place.depth < -0.1) continue;
    const end = { x: place.x + pose.hair, y: place.y + 14 };
    trace(context, [place, end], false);
    strokeLine(context, look.trim, 1.2);
    disc(context, end, 1.9, look.gem);
    paintFlower(context, place);
  }
}

function paintFlower(context: Context, { x, y }: Place): void {
  // All five dark petals come before the first light one, since they overlap and a dark petal
  // would cover part of its light neighbour. The radii 3 and 2.3 leave a rim of 0.7.
  for (const [radius, colour] of [
    [3, '#a83f6c'],
    [2.3, '#ff9fc0'],
  ] as const) {
    for (let petal = 0; petal < 5; petal++) {
      const angle = (petal * 2 * Math.PI) / 5 - Math.PI / 2;
      const middle = { x: x + Math.cos(angle) * 2.7, y: y + Math.sin(angle) * 2.7 };
      disc(context, middle, radius, colour);
    }
  }
  disc(context, { x, y }, 1.6, '#fff3b0');
}
