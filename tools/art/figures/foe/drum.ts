import { disc, strokeLine } from '../../common/shapes';
import type { Kind } from './Foe';
import type { Shades } from './Model';

const red: Shades = ['#ff8a70', '#c8283a', '#6a0c38'];
const gold: Shades = ['#fff4b0', '#f0b83a', '#985020'];
const hide: Shades = ['#fffdf0', '#f8e4b8', '#c09a80'];
const arms: Shades = ['#8ab0ff', '#3a5ad8', '#1c2280'];

/** A drum that calls lightning, with smaller drums rotating behind it. */
export const drum: Kind = {
  colour: '#3a4ab0',
  height: 118,
  head: { x: 0, y: -50, radius: 30 },
  reach: [0, 38, 50],
  build(model) {
    const { phase, stride, strike } = model.pose;
    const up = 48 + Math.sin(phase) * 3 + stride * 3;
    model.limb(
      [
        [0, -4, up - 20],
        [Math.sin(phase) * 5, -8 - stride * 8, up - 34],
        [-Math.sin(phase) * 7, -6 - stride * 14, up - 44],
      ],
      [13, 8, 1.5],
      ['#ffffff', '#c8d8ff', '#7a8ad8'],
      -6,
    );
    for (let small = 0; small < 7; small++) {
      const angle = ((small - 3) / 3) * 1.75 + Math.sin(phase) * 0.06;
      const place = [Math.sin(angle) * 52, -14, up + 4 + Math.cos(angle) * 50] as const;
      const ring = model.ball(place, [11.5, 5, 11.5], gold, -8);
      ring.within((context, middle) => {
        disc(context, middle, 7.6, '#fff0d0');
        disc(context, middle, 3.4, strike < 0 ? '#5ac8ff' : '#d8384a');
      });
    }
    // The drum lies on its side, with the skin towards the enemy
    model.ball([0, -8, up], [30, 17, 30], red, -2);
    model.ball([0, 4, up], [33, 10, 33], gold);
    const face = model.ball([0, 10, up], [28, 6, 28], hide, 3);
    face.eyes({ at: [12, 7, 6], size: 8, colour: '#2a5ae8', lid: '#c8283a' });
    face.mouth([0, 7, -9], 15, { fangs: 4 });
    for (const side of [-1, 1]) {
      const raise = strike < 0 ? -strike * 34 : side * Math.sin(phase) * 3;
      const far = 20 + strike * 20;
      const close = Math.max(0, strike) * 18;
      const hand = [side * (44 - close), far, up - 4 + raise] as const;
      model.limb(
        [[side * 30, 0, up + 2], [side * 46, far * 0.3, up - 6 + raise * 0.4], hand],
        [6, 6, 7],
        arms,
        6,
      );
      const tip = [hand[0] - side * 4, far + 12, hand[2] + 20 - Math.max(0, strike) * 16] as const;
      model.limb([hand, tip], [2.8, 2.8], ['#e0a870', '#9a5a38', '#502838'], 9);
      model.ball(tip, [5.6, 5.6, 5.6], red, 10);
    }
    if (strike > 0) {
      const [from, to] = [model.at([0, 50, up + 36]), model.at([0, 62, 0])];
      model.lights.push({
        depth: 100,
        paint(context) {
          context.beginPath();
          for (const [share, aside] of [
            [0, 0],
            [0.35, -9],
            [0.42, 5],
            [0.75, -6],
            [0.8, 6],
            [1, 0],
          ] as const) {
            context.lineTo(
              from.x + (to.x - from.x) * share + aside,
              from.y + (to.y - from.y) * share,
            );
          }
          strokeLine(context, 'rgba(110,170,255,0.7)', 8);
          strokeLine(context, '#ffffff', 3);
        },
      });
    }
  },
};
