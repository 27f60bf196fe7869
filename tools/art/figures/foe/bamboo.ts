/*
 * Builds a walking bamboo stalk from shapes that it adds to the given model. The pose drives it:
 * phase sways the leaves, while strike swings one arm forward and the other back. Points are
 * listed as side, forward, up, and loops over -1 and 1 mirror the legs and arms.
 */
import type { Kind } from './Foe';
import type { Shades } from './Model';

const stalk: Shades = ['#fff4a8', '#e8c048', '#8a6a2c'];
const leaf: Shades = ['#b8f060', '#3f9a3a', '#145038'];
const root: Shades = ['#d0a870', '#8a6038', '#4a2f28'];

/** A living stalk of bamboo with leaves as hair and hands. */
export const bamboo: Kind = {
  colour: '#8ac05a',
  height: 120,
  head: { x: 0, y: -62, radius: 28 },
  reach: [24, 30, 50],
  slashes: 1,
  build(model) {
    const { phase, strike } = model.pose;
    const wind = Math.sin(phase) * 3;
    for (const side of [-1, 1]) {
      const [step, lift] = model.step(side, 9, 6);
      model.limb(
        [
          [side * 9, 0, 20],
          [side * 12, step, 8 + lift],
          [side * 17, step + 7, 3 + lift],
        ],
        [7, 6, 4],
        root,
        -2,
      );
    }
    for (const [width, from, to] of [
      [21, 14, 40],
      [20, 42, 80],
      [18, 82, 98],
    ] as const) {
      // The ends flare by 2 over 4 units, and gaps of 2 separate the segments, so the cane looks
      // jointed.
      const knot = model.turned(
        [0, 0, 0],
        [
          [width + 2, from],
          [width, from + 4],
          [width, to - 4],
          [width + 2, to],
        ],
        stalk,
        { near: from * 0.02 },
      );
      // The middle segment, recognised by its start at 42, carries the face. Changing that number
      // in the table alone would lose the eyes and mouth.
      if (from !== 42) continue;
      knot.eyes({ at: [9, 18, 5], size: 7, colour: '#d86a1a', lid: '#b08a30' });
      knot.mouth([0, 20, -9], 10, { fangs: 2 });
    }
    for (const [side, forward, length, up] of [
      [-1, 0.2, 40, 22],
      [1, -0.2, 42, 18],
      [-0.45, 0.9, 32, 34],
      [0.5, 0.5, 36, 36],
      [0, -0.8, 32, 40],
    ] as const) {
      const tip = [side * length + wind, forward * length * 0.5, 90 + up] as const;
      // Low leaves droop because their middle is above the tip: with up at 22, it is at 113.4 and
      // the tip at 112.
      const [x, y, z] = [tip[0] * 0.5, tip[1] * 0.5, 98 + up * 0.7];
      model.plate([[0, 0, 94], [x - 9, y, z + 12], tip, [x + 8, y, z - 12]], leaf, {
        near: 4,
        round: false,
      });
    }
    for (const side of [-1, 1]) {
      const raise = side < 0 ? Math.max(0, -strike) * 38 : 0;
      // With strike at -1, the arm on the negative side is at forward -12 and height 84. At 1, it
      // is at 32 and 46.
      const ahead = side < 0 ? strike * 22 : -strike * 8;
      const hand = [side * (38 - Math.abs(strike) * 6), 10 + ahead, 46 + raise] as const;
      model.limb(
        [[side * 17, 0, 62], [side * 32, ahead * 0.3, 56 + raise * 0.4], hand],
        [4, 3.4, 3],
        stalk,
        3,
      );
      for (const spread of [-13, 0, 13]) {
        const tip = [
          hand[0] + side * (15 - Math.abs(spread) * 0.4),
          hand[1] + 14,
          hand[2] + spread - 2,
        ] as const;
        const middle = [
          (hand[0] + tip[0]) / 2,
          (hand[1] + tip[1]) / 2,
          (hand[2] + tip[2]) / 2,
        ] as const;
        model.plate(
          [hand, [middle[0], middle[1], middle[2] + 4], tip, [middle[0], middle[1], middle[2] - 4]],
          leaf,
          { near: 5 },
        );
      }
    }
  },
};
