/*
 * Builds a soldier whose legs walk under an upright spine, with a shield on one arm and a sabre in
 * the other hand. `strike` is split into `raise` and `hit`, of which at most one is above zero.
 * These place the sword hand, and the blade is then laid out from that hand, so the two can't come
 * apart.
 */
import { disc, oval } from '../../common/shapes';
import type { Kind } from './Foe';
import type { Shades } from './Model';

const bone: Shades = ['#ffffff', '#ece4cc', '#9a8aa0'];
const bronze: Shades = ['#ffe09a', '#b07a3a', '#5a3040'];
const steel: Shades = ['#f0fbff', '#9ab4c8', '#4a5a80'];
const plume: Shades = ['#ff8a9a', '#c8284a', '#601038'];

/** A skeleton soldier. */
export const skeleton: Kind = {
  colour: '#6a5a98',
  height: 112,
  head: { x: 0, y: -78, radius: 27 },
  reach: [-16, 34, 46],
  slashes: 1,
  build(model) {
    const { phase, stride, strike } = model.pose;
    for (const side of [-1, 1]) {
      const [step, lift] = model.step(side, 12, 7);
      // The knee takes half of the step plus 4, so it stays bent forward when the foot is level
      // with the hip.
      model.limb(
        [
          [side * 8, 0, 30],
          [side * 11, step * 0.5 + 4, 17 + lift],
          [side * 11, step, 5 + lift],
        ],
        [3.2, 3.6, 2.8],
        bone,
        -1,
      );
      model.ball([side * 12, step + 4, 4 + lift], [6, 9, 4.4], bone);
    }
    model.limb(
      [
        [0, 0, 28],
        [0, 0, 58],
      ],
      [4, 4],
      bone,
    );
    model.ball([0, 0, 29], [13, 8, 6], bone, 1);
    for (const [up, wide] of [
      [38, 13],
      [45, 16],
      [52, 17],
    ] as const) {
      // The last value grows with height, from 1.76 for the lowest rib to 2.04 for the highest.
      const rib = model.ball([0, 1, up], [wide, 10, 3.8], bone, 1 + up * 0.02);
      rib.patch([0, 10, 0], 2.4, 3, '#4a3a60');
    }
    // The skeleton has a shield on one side and a sabre on the other
    model.limb(
      [
        [18, 0, 54],
        [27, 3, 44],
        [27, 16, 42],
      ],
      [3.4, 3, 3],
      bone,
      3,
    );
    // The shield moves against the strike's wind-up only slightly: from 19 forward at rest to 16
    // at -1 and 22 at 1.
    const shield = model.ball([27, 19 + strike * 3, 42], [17, 4, 18], bronze, 8);
    shield.within((context, place) => {
      disc(context, place, 8, '#7a2a48');
      disc(context, place, 4, '#ffe09a');
    });
    const raise = strike < 0 ? -strike : 0;
    const hit = Math.max(0, strike);
    // At rest the hand is at -27, 12, 38. A full `raise` takes it to -27, -2, 80 and a full `hit`
    // to -13, 30, 42.
    const hand = [-27 + hit * 14, 12 + hit * 18 - raise * 14, 38 + raise * 42 + hit * 4] as const;
    model.limb([[-18, 0, 54], [-29, 2, 46 + raise * 14], hand], [3.4, 3, 3.4], bone, 2);
    // The blade has three fixed directions. Only whether `raise` or `hit` is nonzero counts, so
    // the blade snaps to a new angle while the hand moves by degrees.
    const [aside, ahead, rise] = raise ? [-6, -18, 32] : hit ? [10, 36, 2] : [-8, 14, 32];
    // `share` runs along the blade from the hand, and `bend` shifts a point across it. A share of
    // 1.25 goes past the full direction, so at rest the tip is 40 above the hand.
    const to = (share: number, bend = 0) =>
      [
        hand[0] + aside * share - bend,
        hand[1] + ahead * share,
        hand[2] + rise * share + bend,
      ] as const;
    // The points go up one edge to the tip and back down the other, so their order makes the
    // outline.
    model.plate([to(0.05, -2), to(0.6, -5), to(1.25), to(0.7, 4), to(0.05, 2)], steel, {
      near: 6,
      round: false,
    });
    model.ball(hand, [5, 5, 5], bone, 7);

    model.ball([0, 0, 60], [17, 13, 6], plume, 3);
    model.limb(
      [
        [6, -10, 60],
        [12, -20 - stride * 6, 50],
        [8 + Math.sin(phase) * 4, -24 - stride * 10, 36],
      ],
      [5, 6, 2],
      plume,
    );
    const skull = model.ball([0, 3, 80], [24, 22, 20], bone, 4);
    // A full hit drops the jaw from 62 to 58 while the skull stays, which opens the mouth.
    const jaw = model.ball([0, 9, 62 - hit * 4], [14, 12, 7], bone, 4);
    // Scaling by `facing` draws the teeth together as the jaw turns: at 0.5 the outer ones are 4
    // from the middle and not 8.
    jaw.on([0, 12, 3], (context, { x, y }, facing) => {
      for (const tooth of [-8, -4, 0, 4, 8])
        oval(context, { x: x + tooth * facing, y }, 1.3, 3, '#3a2a50');
    });
    skull.eyes({ at: [9.5, 19, -3], size: 7, colour: '#5affb0', hollow: true });
    skull.patch([0, 22, -10], 2.4, 3, '#2a1c3c');
    model.turned(
      [0, 1, 88],
      [
        [26, 0],
        [25, 4],
        [18, 14],
        [6, 19],
      ],
      bronze,
      { near: 5 },
    );
    model.limb(
      [
        [0, 0, 106],
        [0, -6, 118],
        [0, -20, 114],
      ],
      [3, 6, 1.5],
      plume,
      5,
    );
  },
};
