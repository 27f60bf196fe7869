import { oval, strokeLine } from '../../common/shapes';
import type { Point } from '../View';
import type { Kind } from './Foe';
import type { Shades } from './Model';

const silk: Shades = ['#d8c8ff', '#6a4ac0', '#22104f'];
const lining: Shades = ['#ff9ac0', '#c02a68', '#5a0c48'];
const hair: Shades = ['#6a58a8', '#241848', '#0c0620'];
const mask: Shades = ['#ffffff', '#f4f0ff', '#a8a0d8'];
const silver: Shades = ['#ffffff', '#c8d4f4', '#6a78b0'];
const ghost: Shades = ['#ffffff', '#b8f0ff', '#5a90e0'];

/** A ghost without a face, with wide sleeves and surrounded by her children. */
export const ghostMother: Kind = {
  colour: '#5a409a',
  height: 150,
  head: { x: 0, y: -106, radius: 30 },
  reach: [0, 46, 70],
  slashes: 3,
  build(model) {
    const { phase, stride, strike } = model.pose;
    const up = 10 + Math.sin(phase) * 4;
    const robe = model.turned(
      [0, 0, up],
      [
        [44, 0],
        [34, 20],
        [21, 48],
        [20, 74],
      ],
      silk,
      { ragged: 7 },
    );
    robe.within((context, { x, y }) => {
      if (model.view.fromBehind) return;
      const front = x + model.view.sine * 14;
      context.beginPath();
      context.moveTo(front - 7, y - 44);
      context.lineTo(front + 7, y - 44);
      context.quadraticCurveTo(front + 8, y + 10, front + 24, y + 62);
      context.lineTo(front - 24, y + 62);
      context.quadraticCurveTo(front - 8, y + 10, front - 7, y - 44);
      context.fillStyle = '#b02a68';
      context.fill();
      strokeLine(context, '#f0c8e8', 2);
    });
    for (const side of [-1, 1]) {
      const raise =
        14 + Math.sin(phase + side) * 3 + Math.max(0, -strike) * 34 - Math.max(0, strike) * 16;
      const far = 10 + strike * 26;
      const close = Math.max(0, strike) * 18;
      const hand: Point = [side * (62 - close), far, up + 62 + raise];
      const shoulder: Point = [side * 17, 0, up + 72];
      const hang = (share: number, drop: number): Point => [
        shoulder[0] + (hand[0] - shoulder[0]) * share,
        shoulder[1] + (hand[1] - shoulder[1]) * share - 6 - stride * 6,
        shoulder[2] + (hand[2] - shoulder[2]) * share - drop,
      ];
      model.plate(
        [
          shoulder,
          hand,
          hang(1.05, 26),
          hang(0.98, 56),
          hang(0.72, 44),
          hang(0.5, 50),
          hang(0.2, 28),
        ],
        silk,
        { near: 1 },
      );
      model.plate([hang(1, 2), hang(1.05, 26), hang(0.98, 56), hang(0.86, 28)], lining, {
        near: 2,
      });
      for (const finger of [-1, 0, 1]) {
        model.limb(
          [
            hand,
            [hand[0] + side * 9, hand[1] + 8, hand[2] + finger * 7],
            [hand[0] + side * (14 - Math.abs(finger) * 3), hand[1] + 16, hand[2] + finger * 9 - 7],
          ],
          [4, 2.6, 0.8],
          mask,
          6,
        );
      }
    }
    model.ball([0, -4, up + 96], [27, 22, 27], hair, 2);
    model.limb(
      [
        [0, -18, up + 100],
        [0, -25, up + 62],
        [0, -27, up + 26],
      ],
      [21, 20, 8],
      hair,
      -6,
    );
    const head = model.ball([0, 6, up + 92], [20, 17, 23], mask, 4);
    head.on([0, 17, 11], (context, { x, y }) => {
      oval(context, { x, y: y - 1 }, 3, 5, '#d0204a');
      context.beginPath();
      context.moveTo(x + 3, y + 6);
      for (const [dx, dy] of [
        [7, 13],
        [3, 17],
        [8, 24],
        [5, 29],
      ] as const)
        context.lineTo(x + dx, y + dy);
      strokeLine(context, '#8a78c0', 1.7);
    });
    // Two curtains of hair with a gap in place of the face.
    for (const side of [-1, 1]) {
      model.limb(
        [
          [side * 7, 18, up + 113],
          [side * 21, 17, up + 96],
          [side * 20, 18, up + 68],
          [side * 15, 20, up + 44],
        ],
        [8, 9, 7, 1],
        hair,
        7,
      );
    }
    for (const pin of [-2, -1, 0, 1, 2]) {
      const angle = pin * 0.46;
      const at = (reach: number): Point => [
        Math.sin(angle) * reach,
        -2,
        up + 104 + Math.cos(angle) * reach,
      ];
      model.limb([at(18), at(46)], [2.4, 2], silver, 5);
      model.ball(at(48), [5.4, 5.4, 5.4], pin % 2 ? silver : lining, 6);
    }
    for (let child = 0; child < 3; child++) {
      const angle = phase / 3 + (child * 2 * Math.PI) / 3 + 0.6;
      const reach = 56 + Math.max(0, strike) * 8;
      const place: Point = [
        Math.sin(angle) * reach,
        Math.cos(angle) * 34 + Math.max(0, strike) * 20,
        up + 22 + Math.sin(angle * 2) * 7,
      ];
      model.limb(
        [
          [place[0], place[1] - 4, place[2]],
          [place[0] - 6, place[1] - 12, place[2] - 12],
          [place[0] + 2, place[1] - 16, place[2] - 20],
        ],
        [9, 5, 0.8],
        ghost,
        8,
      );
      model
        .ball(place, [11, 11, 11], ghost, 10)
        .eyes({ at: [4, 10, 1], size: 3.2, colour: '#8a2ac0', hollow: true });
    }
    model.light([0, 10, up + 92], 56, '#b89aff', 0.25);
  },
};
