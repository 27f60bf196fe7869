/*
 * Builds a toadstool whose feet walk through `model.step`, while `strike` moves its arms and cap.
 * The cap and the pale ring beneath it share `drop`, so they sink together over a stem that stays
 * where it is.
 */
import { oval } from '../../common/shapes';
import type { Kind } from './Foe';
import type { Shades } from './Model';

const cap: Shades = ['#ff9a6a', '#e83a48', '#8a1440'];
const stem: Shades = ['#fffaf0', '#f4dcb8', '#b08a78'];

/** A toadstool with a very large cap. */
export const mushroom: Kind = {
  colour: '#7ab06a',
  height: 104,
  head: { x: 0, y: -48, radius: 32 },
  reach: [0, 32, 40],
  slashes: 1,
  build(model) {
    const { strike } = model.pose;
    for (const side of [-1, 1]) {
      const [step, lift] = model.step(side, 9, 6);
      model.ball([side * 12, step + 3, 6 + lift], [9, 11, 7], ['#c08a60', '#8a5438', '#4a2a30']);
      // A strike of -1 lifts the hands from 33 to 53 and draws them back from 14 to -4. A strike
      // of 1 sends them to 32 forward with no lift.
      const swing = Math.max(0, -strike) * 20;
      model.limb(
        [
          [side * 20, 2, 30],
          [side * 31, 5 + strike * 10, 26 + swing],
          [side * 34, 14 + strike * 18, 33 + swing],
        ],
        [5, 5, 7],
        stem,
        3,
      );
    }
    const body = model.turned(
      [0, 0, 4],
      [
        [18, 0],
        [26, 8],
        [25, 30],
        [20, 54],
      ],
      stem,
    );
    body.eyes({ at: [10.5, 24, 8], size: 8, colour: '#7a3ad0', lid: '#e0bc98' });
    body.patch([-18, 18, -1], 4, 2.8, '#ff9a90');
    body.patch([17, 18, -10], 4, 2.8, '#ff9a90');
    body.mouth([0, 25, -6], 10, { fangs: 2 });
    // At a strike of 1 the cap goes from 60 to 54 and the ring from 57 to 51, so the gap of 3
    // between them is kept. The wind-up leaves both alone.
    const drop = Math.max(0, strike) * 6;
    model.turned(
      [0, -3, 57 - drop],
      [
        [18, 0],
        [30, 3],
        [24, 5],
      ],
      ['#ffe8c8', '#e8b890', '#9a6058'],
      { near: 1 },
    );
    const hat = model.turned(
      [0, -4, 60 - drop],
      [
        [43, 0],
        [42, 8],
        [33, 24],
        [17, 37],
        [6, 40],
      ],
      cap,
      { near: 2 },
    );
    hat.within((context, { x, y }) => {
      // Shifting the spots by up to 12 with the view makes the pattern seem to turn with the cap.
      // The one at -45 starts beyond the rim of 43, so that a turn can bring it in.
      const turn = model.view.sine * 12;
      for (const [aside, up, size] of [
        [-30, -8, 8],
        [-6, 6, 10],
        [23, -4, 9],
        [8, -17, 5.5],
        [-20, 13, 5],
        [40, -13, 6],
        [-45, -14, 6],
      ] as const) {
        // `up` is subtracted because canvas y grows downwards.
        oval(context, { x: x + aside + turn, y: y - up }, size, size * 0.8, '#fff6e4');
      }
    });
    hat.shine([-17, 0, 13], 8, 3.4, 0.45);
    // The condition keeps the wind-up dark; without it, a negative strike would pass a negative
    // last value.
    if (strike > 0) model.light([0, 22, 40], 44, '#d8ff7a', 0.5 * strike);
  },
};
