/*
 * Builds the lion mostly from overlapping balls, with legs that walk on their own and a head that
 * bobs slightly. The point `head` anchors the ring of curls and the face, and gives the ears, jaw
 * and nose their height, so these move together while the torso stays still.
 */
import type { Kind } from './Foe';
import { fourLegs } from './fourLegs';
import type { Shades } from './Model';

const stone: Shades = ['#f0f4ff', '#a8b4cc', '#56608c'];
const curls: Shades = ['#a8f0e0', '#4aa8a0', '#205a70'];
const gold: Shades = ['#fff4b0', '#f0b83a', '#905028'];

/** A stone lion that guards a palace gate. */
export const lion: Kind = {
  colour: '#7a90b8',
  height: 96,
  head: { x: 0, y: -58, radius: 30 },
  reach: [14, 44, 34],
  slashes: 3,
  build(model) {
    const { phase, strike } = model.pose;
    for (const [side, forward] of fourLegs) {
      // Negating both `side` and `forward` leaves the product unchanged, so diagonally opposite
      // legs get the same step, as in a trot.
      const [step, up] = model.step(-side * forward, 9, 6);
      // Only the leg with a negative side and a positive forward value attacks. It lifts by 30 at
      // a strike of -1 and thrusts 24 forward at 1, while the others keep walking.
      const strikes = side < 0 && forward > 0;
      const lift = up + (strikes ? Math.max(0, -strike) * 30 : 0);
      const far = strikes ? Math.max(0, strike) * 24 : 0;
      // The leg and its gold ring take 0.7 of the thrust, 16.8 of the 24, so the paw stretches out
      // ahead of them.
      model.limb(
        [
          [side * 15, forward * 15, 30],
          [side * 18, forward * 18 + step + far * 0.7, 9 + lift],
        ],
        [11, 10],
        stone,
        -2,
      );
      model.ball([side * 18, forward * 18 + step + 5 + far, 6 + lift], [12, 13, 7], stone, -1);
      model.turned(
        [side * 18, forward * 18 + step + far * 0.7, 13 + lift],
        [
          [11, 0],
          [11, 4],
        ],
        gold,
        { near: 1 },
      );
    }
    for (const [side, up] of [
      [0, 66],
      [-10, 56],
      [10, 56],
    ] as const) {
      model.ball([side + Math.sin(phase) * 2, -30, up], [11, 9, 12], curls, -8);
    }
    model.ball([0, -8, 34], [24, 28, 21], stone);
    model.ball([0, 14, 36], [20, 14, 20], stone, 2);
    const head = [0, 19, 58 + Math.sin(phase - 0.5)] as const;
    for (let curl = 0; curl < 10; curl++) {
      const angle = (curl / 10) * 2 * Math.PI;
      // Curl 0 is at the top and the curls are 36 degrees apart, so the cosine passes 0.7 only for
      // curls 0, 1 and 9, which get 0 in place of 1.
      model.ball(
        [head[0] + Math.sin(angle) * 26, head[1] - 8, head[2] + 2 + Math.cos(angle) * 25],
        [10, 9, 10],
        curls,
        Math.cos(angle) > 0.7 ? 0 : 1,
      );
    }
    model.ball([0, 8, 62], [25, 14, 24], curls);
    const face = model.ball(head, [25, 19, 22], stone, 6);
    for (const side of [-1, 1]) model.ball([side * 22, 16, head[2] + 19], [7, 5, 7], stone, 5);
    // The mouth is placed on this ball and not on the face, so its offsets are relative to the
    // jaw.
    const jaw = model.ball([0, 32, head[2] - 8], [16, 10, 10], stone, 7);
    face.eyes({ at: [11, 16, 6], size: 7.6, colour: '#1aa0b0', lid: '#56608c' });
    jaw.mouth([0, 10, 1], 14, { fangs: 4 });
    model.ball([0, 40, head[2] - 1], [6, 4, 4.4], ['#9ad0d8', '#3f8090', '#1c4058'], 10);
    model.ball([0, 26, 34], [7, 6, 7], gold, 8);
  },
};
