/*
 * Builds a floating lantern round the height `up`, to which the smoke tail, paper body, wooden
 * fittings, tongue, arms and light add their own offsets, so they bob together. `sway` follows the
 * same sine 0.8 later and reaches only the tail and the tip of the tongue.
 */
import { oval } from '../../common/shapes';
import type { Kind } from './Foe';
import type { Shades } from './Model';

const paper: Shades = ['#ffe9a0', '#ff7a3a', '#b01a30'];
const wood: Shades = ['#8a6a98', '#4a2f60', '#241638'];
const smoke: Shades = ['#c0b0ff', '#7a5ad0', '#3a2488'];

/** A living paper lantern with a tongue. */
export const lantern: Kind = {
  colour: '#4a3a8a',
  height: 108,
  head: { x: 0, y: -62, radius: 30 },
  reach: [0, 34, 50],
  slashes: 1,
  build(model) {
    const { phase, strike, stride } = model.pose;
    const up = 30 + Math.sin(phase) * 4 + stride * 2;
    const sway = Math.sin(phase - 0.8) * 6;
    // The last two points take `sway` with opposite signs, which bends the tail into an S, and a
    // stride of 1 drags them back by 10 and 16.
    model.limb(
      [
        [0, -2, up + 4],
        [sway * 0.6, -8, up - 10],
        [-sway, -4 - stride * 10, up - 22],
        [sway, -6 - stride * 16, up - 28],
      ],
      [10, 8, 5, 1],
      smoke,
      -4,
    );
    const body = model.turned(
      [0, 0, up],
      [
        [13, 0],
        [27, 9],
        [31, 28],
        [27, 47],
        [13, 56],
      ],
      paper,
    );
    body.within((context, { x, y }) => {
      // Larger values sit higher, because canvas y grows downwards: -19 is centred at y + 15 and
      // 21 at y - 25. Only the lower half of each ellipse is drawn, as a hoop on the near side.
      for (const ring of [-19, -9, 1, 11, 21]) {
        context.beginPath();
        context.ellipse(x, y - ring - 4, 31, 9, 0, 0, Math.PI);
        context.strokeStyle = 'rgba(150,30,30,0.4)';
        context.lineWidth = 1.3;
        context.stroke();
      }
      oval(context, { x: x - 4, y: y + 4 }, 17, 20, 'rgba(255,246,170,0.5)');
    });
    model.turned(
      [0, 0, up - 5],
      [
        [12, 0],
        [14, 6],
      ],
      wood,
      { near: 1 },
    );
    model.turned(
      [0, 0, up + 55],
      [
        [15, 0],
        [15, 5],
        [7, 9],
      ],
      wood,
      { near: 1 },
    );
    model.limb(
      [
        [0, 0, up + 63],
        [0, -3, up + 70],
        [0, 3, up + 75],
      ],
      [2, 2, 2],
      wood,
    );
    body.eyes({ at: [11, 27, 6], size: 7.4, colour: '#8a2ad0', lid: '#e85a30' });
    body.mouth([0, 30, -9], 15, { fangs: 4 });
    // The tongue is 14 long at rest and throughout the wind-up, then 44 at a strike of 1, which
    // carries its tip from 42.2 to 66.2 forward.
    const long = 14 + Math.max(0, strike) * 30;
    const tongue: Shades = ['#ff9ac0', '#e8306a', '#8a1048'];
    // The tongue hangs from the front of the body, so it is left out entirely when the lantern is
    // seen from behind.
    if (!model.view.fromBehind) {
      model.limb(
        [
          [0, 29, up + 16],
          [0, 34 + long * 0.2, up + 12],
          [sway * 0.4, 31 + long * 0.8, up + 14 - 14],
        ],
        [5, 5.4, 4],
        tongue,
        8,
      );
    }
    for (const side of [-1, 1]) {
      // Only a negative strike raises the arms. At -1 the hands are 22 higher and drawn back from
      // 14 to 0, while at 1 they reach 28 forward at their usual height.
      const raise = strike < 0 ? -strike * 22 : 0;
      model.limb(
        [
          [side * 28, 0, up + 30],
          [side * 40, 6 + strike * 8, up + 24 + raise],
          [side * 44, 14 + strike * 14, up + 34 + raise],
        ],
        [4, 4.4, 6.4],
        smoke,
        2,
      );
    }
    model.light([0, 6, up + 26], 46, '#ff9a3a', 0.35);
  },
};
