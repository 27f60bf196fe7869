/*
 * Builds a monster with a fan of nine small masks behind it, a robed body with four arms, and one
 * large mask as its face. The pose drives the movement: a negative `strike` widens the fan and
 * lifts the upper hands, while a positive one brings the fan forward, closes the hands in front
 * and adds a light. Small masks and face come from the same helper, which picks colours and
 * expression from a number.
 */
import { oval, strokeLine } from '../../common/shapes';
import type { Point } from '../View';
import type { Kind } from './Foe';
import type { Model, Shades } from './Model';

const robe: Shades = ['#ffb0a0', '#a8204a', '#3a0834'];
const gold: Shades = ['#fff6b8', '#f0b03a', '#8a4820'];
const dark: Shades = ['#8a70b8', '#3a2468', '#160a34'];
const faces: readonly (readonly [Shades, string])[] = [
  [['#ffffff', '#f8ecff', '#b0a0d0'], '#c8204a'],
  [['#ffb09a', '#e83a3a', '#8a1034'], '#ffe04a'],
  [['#a8d0ff', '#3a70e0', '#1a2f90'], '#ffffff'],
  [['#d0ffb0', '#4ab04a', '#1a5a3a'], '#ffe04a'],
  [['#fff4a8', '#f0b02a', '#985018'], '#7a1a48'],
  [['#f0b0ff', '#a83ad0', '#500c78'], '#ffffff'],
  [['#b8fff0', '#2fb0a8', '#0f5a64'], '#ffffff'],
];

/** Adds a wooden mask with openings for eyes and mouth. */
function addMask(model: Model, place: Point, size: number, kind: number, near: number): void {
  // The number wraps round the seven palettes, so it may be larger than the list but must not be
  // negative. The fan uses 1 to 9: mask 7 gets palette 0, the same as the main face, and mask 9
  // gets palette 2.
  const [shades, paint] = faces[kind % faces.length]!;
  const mask = model.ball(place, [size, size * 0.5, size * 1.2], shades, near);
  for (const side of [-1, 1])
    model.limb(
      [
        [place[0] + side * size * 0.5, place[1], place[2] + size],
        [place[0] + side * size * 0.8, place[1], place[2] + size * 1.7],
      ],
      [size * 0.24, size * 0.05],
      gold,
      near + 0.1,
    );
  // Widths are multiplied by `facing` but heights are not, so the features get narrower, not
  // shorter, as `facing` drops.
  mask.on([0, size * 0.5, 0], (context, { x, y }, facing) => {
    const wide = size * facing;
    for (const side of [-1, 1]) {
      oval(
        context,
        { x: x + side * wide * 0.42, y: y - size * 0.15 },
        wide * 0.25,
        size * 0.14,
        '#1c0a28',
        side * 0.4,
      );
      context.beginPath();
      context.moveTo(x + side * wide * 0.14, y - size * 0.42);
      // Odd kinds have brows that climb steeply outwards, to 0.75 of the size instead of 0.5.
      context.lineTo(x + side * wide * 0.72, y - size * (kind % 2 ? 0.75 : 0.5));
      strokeLine(context, paint, size * 0.14);
    }
    context.beginPath();
    // Angles run clockwise on a canvas. From 1.1π to 1.9π the arc passes over the top and makes a
    // frown; the other branch passes through the bottom and makes a smile.
    if (kind % 2) context.arc(x, y + size * 0.75, wide * 0.4, Math.PI * 1.1, Math.PI * 1.9);
    else context.arc(x, y + size * 0.25, wide * 0.42, 0.15, Math.PI - 0.15);
    strokeLine(context, '#1c0a28', size * 0.17);
  });
}

/** A monster with a fan of masks. */
export const thousandFaces: Kind = {
  colour: '#8a3a78',
  height: 150,
  head: { x: 0, y: -94, radius: 30 },
  reach: [0, 46, 60],
  slashes: 3,
  build(model) {
    const { phase, stride, strike } = model.pose;
    const spread = 1 + Math.max(0, -strike) * 0.12;
    for (let feather = 0; feather < 9; feather++) {
      // Feathers 0 to 8 give angles from -1.75 to 1.75, with feather 4 upright. Adding the
      // feather's number to the phase makes each one tremble at its own time.
      const angle = ((feather - 4) / 4) * 1.75 + Math.sin(phase + feather) * 0.03;
      const at = (reach: number, back = -16): Point => [
        Math.sin(angle) * reach * spread,
        back + Math.max(0, strike) * 16,
        76 + Math.cos(angle) * reach * 0.94 * spread,
      ];
      model.limb([at(16), at(62)], [5, 3], dark, -22);
      addMask(model, at(70), 14, feather + 1, -20);
    }
    const step = stride * Math.sin(phase) * 4;
    const body = model.turned(
      [step, 0, 2],
      [
        [40, 0],
        [31, 20],
        [21, 46],
        [24, 70],
      ],
      robe,
    );
    body.within((context, { x, y }) => {
      // Canvas y grows downwards, so subtracting these negative values puts the bands 28 and 20
      // below the middle.
      for (const up of [-28, -20]) {
        context.beginPath();
        context.ellipse(x, y - up, 42, 14, 0, 0, Math.PI);
        strokeLine(context, '#f0b03a', up === -20 ? 5 : 2);
      }
    });
    model.turned(
      [0, 0, 44],
      [
        [21, 0],
        [22, 10],
      ],
      gold,
      { near: 1 },
    );
    for (const side of [-1, 1]) {
      for (const [pair, high] of [66, 52].entries()) {
        // Pair 0 is the upper one. At strike -1 it rises by 44, while the lower pair stays at -8.
        const raise = pair ? -8 : 10 + Math.max(0, -strike) * 34;
        // At strike 1 the upper hands reach 44 and the lower ones 26; at strike -1 they draw back
        // to -16 and 2.
        const far = 14 + strike * (pair ? 12 : 30);
        const hand: Point = [
          side * (46 - pair * 4 - Math.max(0, strike) * 16),
          far,
          high + raise + Math.sin(phase + pair * 2) * 2,
        ];
        model.limb(
          [[side * 19, 0, high], [side * 36, far * 0.4, high - 6 + raise * 0.4], hand],
          [8, 9, 11],
          pair ? dark : robe,
          3 + pair,
        );
        model.ball(
          [hand[0], hand[1] + 6, hand[2] + 2],
          [7, 7, 7],
          ['#ffe0d0', '#e0a090', '#905060'],
          8,
        );
      }
    }
    model.turned(
      [0, 0, 68],
      [
        [33, 0],
        [31, 5],
        [17, 11],
      ],
      gold,
      { near: 2 },
    );
    model.ball([0, -2, 96], [25, 21, 24], dark, 3);
    addMask(model, [0, 16, 95], 23, 0, 8);
    model.turned(
      [0, 2, 114],
      [
        [15, 0],
        [18, 9],
        [8, 14],
      ],
      gold,
      { near: 9 },
    );
    model.ball([0, 4, 133], [6, 6, 7], ['#ffc0d0', '#f0305a', '#8a0c38'], 10);
    if (strike > 0) model.light([0, 40, 90], 60, '#ff7ac0', 0.6 * strike);
  },
};
