/*
 * Builds a snow monster from fur balls and tufts, with dark skin on chest, hands, feet and face.
 * Both arms do the same in a strike: a negative value lifts the fists and a positive one drives
 * them forward and low. The legs follow the model's step, and the arms swing against each other
 * while it walks.
 */
import type { Kind } from './Foe';
import type { Shades } from './Model';

const fur: Shades = ['#ffffff', '#bcd0f8', '#5a70c0'];
const skin: Shades = ['#8ab8f8', '#3a58c0', '#1a2478'];
const horn: Shades = ['#fff6d8', '#d8b88a', '#7a5060'];

/** A snow monster with long arms. */
export const yeti: Kind = {
  colour: '#6a9ad8',
  height: 108,
  head: { x: 0, y: -74, radius: 27 },
  reach: [20, 40, 40],
  slams: true,
  build(model) {
    const { phase, stride, strike } = model.pose;
    for (const side of [-1, 1]) {
      const [step, lift] = model.step(side, 10, 6);
      model.limb(
        [
          [side * 15, 0, 24],
          [side * 17, step, 10 + lift],
        ],
        [12, 11],
        fur,
        -3,
      );
      model.ball([side * 18, step + 6, 6 + lift], [11, 13, 6], skin, -2);
    }
    model.ball([0, -3, 46], [36, 26, 33], fur);
    for (const [side, up] of [
      [-26, 26],
      [-9, 20],
      [10, 20],
      [27, 26],
    ] as const) {
      model.plate(
        [
          [side - 9, 10, up + 12],
          [side, 12, up - 6],
          [side + 9, 10, up + 12],
        ],
        fur,
        { near: 3, line: 0 },
      );
    }
    model.ball([0, 18, 44], [19, 8, 17], skin, 2).shine([-6, 0, 6], 5, 3, 0.3);
    for (const side of [-1, 1]) {
      const swing = -stride * Math.sin(phase) * side * 12;
      // Only a negative strike raises the fists, by 70 at -1, and this also draws them back by
      // 10.5. A positive one leaves `raise` at 0 and pushes them 46 forward.
      const raise = strike < 0 ? -strike * 70 : 0;
      const far = strike > 0 ? strike * 46 : -raise * 0.15;
      // The absolute value brings the fists together both in lifting and in hitting, from 45 to 29
      // on each side.
      const close = Math.abs(strike) * 16;
      const fist = [
        side * (45 - close),
        8 + far + swing,
        16 + raise + Math.max(0, strike) * 4,
      ] as const;
      // The elbow takes only a part of each movement, such as 0.55 of the raise, so the arm bends
      // between the fixed shoulder and the fist.
      model.limb(
        [
          [side * 27, -2, 64],
          [side * (48 - close * 0.3), far * 0.4 + swing * 0.4, 44 + raise * 0.55],
          fist,
        ],
        [13, 12, 13],
        fur,
        4,
      );
      model.ball([fist[0], fist[1] + 5, fist[2] - 2], [12, 11, 11], skin, 10);
      model.limb(
        [
          [side * 17, 4, 86],
          [side * 32, 2, 92],
          [side * 33, 2, 108],
        ],
        [6, 5, 1],
        horn,
        6,
      );
    }
    const head = model.ball([0, 10, 76], [26, 20, 22], fur, 6);
    model.plate(
      [
        [-9, 10, 94],
        [-2, 8, 108],
        [3, 10, 97],
        [9, 8, 105],
        [11, 10, 92],
      ],
      fur,
      { near: 7 },
    );
    const face = model.ball([0, 20, 73], [19, 11, 15], skin, 7);
    // Eyes and mouth are placed relative to the face ball, so they move with it.
    face.eyes({ at: [9, 10, 4], size: 6.6, colour: '#f0a01a', lid: '#2f5aa8' });
    face.mouth([0, 12, -6], 12, { fangs: 4 });
    head.shine([-12, 0, 12], 5, 2.4, 0.5);
  },
};
