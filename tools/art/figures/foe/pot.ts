/*
 * Builds a jar on two walking feet, with a dark figure inside that pushes up the lid. `peek` ties
 * the figure, the lid and the knob together, while the jar and its rim keep a fixed height.
 * `strike` moves the arms and also widens the opening.
 */
import { strokeLine } from '../../common/shapes';
import type { Kind } from './Foe';
import type { Shades } from './Model';

const clay: Shades = ['#ffc890', '#cc7040', '#6a2c34'];
const paint: Shades = ['#a0f0e0', '#2fa8a0', '#125a68'];
const shadow: Shades = ['#5a3a68', '#2a1840', '#120a24'];

/** A ghost in a jar that looks out from under the lid. */
export const pot: Kind = {
  colour: '#c88a4a',
  height: 104,
  head: { x: 0, y: -68, radius: 28 },
  reach: [0, 34, 50],
  slashes: 1,
  build(model) {
    const { phase, strike } = model.pose;
    // The opening drifts between 4 and 8 at rest. The absolute value makes the wind-up and the hit
    // both lift the lid, by 9 more at full strength.
    const peek = 6 + Math.sin(phase) * 2 + Math.abs(strike) * 9;
    for (const side of [-1, 1]) {
      const [step, lift] = model.step(side, 9, 7);
      model.limb(
        [
          [side * 12, 0, 16],
          [side * 14, step, 8 + lift],
        ],
        [7, 7],
        shadow,
        -3,
      );
      model.ball([side * 14, step + 4, 5 + lift], [9, 11, 5.4], shadow, -2);
    }
    const jar = model.turned(
      [0, 0, 10],
      [
        [17, 0],
        [31, 13],
        [34, 28],
        [25, 42],
        [19, 47],
      ],
      clay,
    );
    jar.within((context, { x, y }) => {
      // Positive `up` values lie above y, since canvas y grows downwards: 4 puts the centre at y -
      // 7 and -14 at y + 11. Only the lower half is drawn, as the near side of a hoop.
      const band = (up: number, colour: string, width: number) => {
        context.beginPath();
        context.ellipse(x, y - up - 3, 35, 12, 0, 0, Math.PI);
        strokeLine(context, colour, width);
      };
      band(4, '#2fa8a0', 5);
      band(-14, '#ffe4b0', 2.4);
      context.beginPath();
      // Odd negative numbers give a remainder of -1, which still counts as true, so the zigzag is
      // the same on both sides. The last term lifts its ends by 7.2 to follow the curve of the
      // jar.
      for (let tooth = -8; tooth <= 8; tooth++)
        context.lineTo(x + tooth * 5, y + 15 + (tooth % 2 ? 4 : -2) - Math.abs(tooth) * 0.9);
      strokeLine(context, '#ffe4b0', 2);
    });
    jar.shine([-17, 0, 10], 4, 9, 0.4);
    for (const side of [-1, 1]) {
      const raise = strike < 0 ? -strike * 32 : 0;
      // The hands go from 8 forward at rest to -12 at a strike of -1, when `raise` lifts them by
      // 32, and to 28 at a strike of 1.
      const far = 8 + strike * 20;
      model.limb(
        [
          [side * 27, 0, 44],
          [side * 42, far * 0.4, 46 + raise * 0.5],
          [side * 42, far, 36 + raise],
        ],
        [5, 5, 6.4],
        shadow,
        4,
      );
      model.ball([side * 42, far + 1, 35 + raise], [7.5, 7.5, 7], clay, 7);
    }
    model.turned(
      [0, 0, 56],
      [
        [22, 0],
        [24, 3],
        [22, 6],
      ],
      paint,
      { near: 1 },
    );
    // The figure's top is at 73 + `peek` and the lid starts at 71 + `peek`, so the lid overlaps it
    // by 2 however far it opens. Change these heights together.
    const dweller = model.turned(
      [0, 0, 61],
      [
        [19, 0],
        [20, peek + 6],
        [16, peek + 12],
      ],
      shadow,
      { near: 2 },
    );
    dweller.eyes({ at: [9, 17, 0], size: 6.8, colour: '#ffd83a', hollow: true });
    model.turned(
      [0, 0, 71 + peek],
      [
        [27, 0],
        [28, 4],
        [19, 11],
        [7, 15],
      ],
      clay,
      { near: 3 },
    );
    model.ball([0, 0, 90 + peek], [6, 6, 5.4], paint, 4);
  },
};
