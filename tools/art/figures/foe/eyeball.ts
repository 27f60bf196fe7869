import { disc, oval, strokeLine } from '../../common/shapes';
import type { Kind } from './Foe';
import type { Shades } from './Model';

const flesh: Shades = ['#ff7a90', '#a81a50', '#4a0838'];
const wing: Shades = ['#c02a58', '#6a1048', '#2c0628'];
const horn: Shades = ['#fff0c8', '#e0a860', '#7a3a40'];
const white: Shades = ['#ffffff', '#fff4e8', '#e8a8a0'];

/** A large floating eye. */
export const eyeball: Kind = {
  colour: '#8a2048',
  height: 112,
  head: { x: 0, y: -64, radius: 30 },
  reach: [0, 40, 58],
  build(model) {
    const { phase, stride, strike, blink } = model.pose;
    const beat = Math.sin(phase);
    const up = 62 - beat * 4;
    for (const side of [-1, 1]) {
      const at = (wide: number, high: number) =>
        [side * wide, -12, up + high + beat * wide * 0.28] as const;
      model.plate(
        [
          at(20, 6),
          at(44, 32),
          at(70, 36),
          at(62, 16),
          at(66, 4),
          at(50, 6),
          at(46, -10),
          at(34, 0),
          at(22, -12),
        ],
        wing,
        { near: -8 },
      );
      model.limb([at(20, 6), at(44, 32), at(70, 36)], [4, 3.6, 1], flesh, -7);
    }
    for (const side of [-1, 0, 1]) {
      const wave = Math.sin(phase + side * 2) * 6;
      model.limb(
        [
          [side * 14, -3, up - 22],
          [side * 18 + wave * 0.5, -6 - stride * 8, up - 38],
          [side * 14 - wave, -4 - stride * 14, up - 52],
        ],
        [6, 4.4, 1],
        flesh,
        -3,
      );
    }
    model.ball([0, -3, up], [33, 31, 32], flesh);
    for (const side of [-1, 1])
      model.limb(
        [
          [side * 15, 0, up + 25],
          [side * 28, 0, up + 36],
          [side * 24, 4, up + 54],
        ],
        [7, 5.6, 1],
        horn,
        1,
      );
    model.limb(
      [
        [0, 6, up + 29],
        [0, 8, up + 42],
      ],
      [5, 1],
      horn,
      3,
    );
    const ball = model.ball([0, 9, up - 1], [25, 23, 24], white, 4);
    const pupil = model.at([0, 22, up - 1]);
    const glare = 1 + strike * 0.16;
    ball.within((context) => {
      if (blink || model.view.fromBehind) return;
      const narrow = 1 - Math.abs(model.view.sine) * 0.3;
      for (const [size, colour] of [
        [15, '#4a0c30'],
        [13, '#ff9a1a'],
        [9, '#ffe04a'],
      ] as const) {
        oval(context, pupil, size * glare * narrow, size * glare, colour);
      }
      oval(context, pupil, 3 * glare * narrow, 11 * glare, '#1c0418');
      disc(context, { x: pupil.x - 5, y: pupil.y - 6 }, 3.2, '#ffffff');
    });
    ball.within((context, { x, y }) => {
      if (model.view.fromBehind) return;
      const low = blink ? 30 : 13 - Math.abs(strike) * 6;
      context.beginPath();
      context.moveTo(x - 40, y - 40);
      context.lineTo(x - 40, y - 25 + low * 0.4);
      context.quadraticCurveTo(
        x + model.view.sine * 14,
        y - 22 + low * 1.5,
        x + 40,
        y - 25 + low * 0.4,
      );
      context.lineTo(x + 40, y - 40);
      context.fillStyle = '#a81a50';
      context.fill();
      strokeLine(context, '#2c0628', 2.4);
    });
    if (strike > 0) model.light([0, 40, up], 42, '#ffb02a', 0.9 * strike);
  },
};
