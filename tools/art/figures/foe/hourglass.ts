import { oval } from '../../common/shapes';
import type { Point } from '../View';
import type { Kind } from './Foe';
import type { Shades } from './Model';

const gold: Shades = ['#fff8c0', '#f0b030', '#8a4a20'];
const sand: Shades = ['#fff0c0', '#e0b068', '#94602f'];
const glass: Shades = ['#ffffff', '#c8fff4', '#5ac0c0'];
const jade: Shades = ['#b8fff0', '#2fb8a8', '#0f5a64'];
const skin: Shades = ['#f4c890', '#b8783a', '#5a3030'];

/** An emperor whose body is an hourglass. */
export const hourglass: Kind = {
  colour: '#c8923a',
  height: 150,
  head: { x: 0, y: -112, radius: 28 },
  reach: [0, 50, 60],
  slashes: 1,
  build(model) {
    const { phase, strike } = model.pose;
    const up = 30 + Math.sin(phase) * 3;
    // The emperor floats on a whirl of sand.
    for (const [ring, [width, height]] of (
      [
        [8, 2],
        [15, 8],
        [23, 15],
        [32, 23],
      ] as const
    ).entries()) {
      const drift = Math.sin(phase * 2 - ring) * (6 - ring);
      model.turned(
        [drift, 0, height - 3],
        [
          [width * 0.8, 0],
          [width, 6],
          [width * 0.9, 10],
        ],
        sand,
        { near: -8 + ring * 0.1 },
      );
    }
    const bulb = (from: number, profile: readonly (readonly [number, number])[]) =>
      model.turned([0, 0, up + from], profile, glass);
    const below = bulb(8, [
      [27, 0],
      [28, 8],
      [20, 20],
      [6, 28],
    ]);
    below.within((context, { x, y }) =>
      oval(context, { x, y: y + 17 }, 26, 10 + Math.sin(phase), '#f0a030'),
    );
    below.shine([-13, 0, 3], 3, 8, 0.8);
    const above = bulb(36, [
      [6, 0],
      [20, 8],
      [28, 20],
      [27, 28],
    ]);
    above.within((context, { x, y }) => {
      oval(context, { x, y: y + 2 }, 19, 9, '#f0a030');
      context.fillStyle = '#f0a030';
      context.fillRect(x - 1.6, y, 3.2, 40);
    });
    above.shine([-14, 0, 2], 3, 7, 0.8);
    model.turned(
      [0, 0, up + 1],
      [
        [32, 0],
        [34, 4],
        [30, 8],
      ],
      gold,
      { near: 1 },
    );
    model.turned(
      [0, 0, up + 33],
      [
        [9, 0],
        [9, 6],
      ],
      gold,
      { near: 1 },
    );
    model.turned(
      [0, 0, up + 63],
      [
        [31, 0],
        [36, 4],
        [32, 9],
      ],
      gold,
      { near: 1 },
    );
    for (const [side, forward] of [
      [-30, 0],
      [30, 0],
      [0, -30],
    ] as const) {
      model.limb(
        [
          [side, forward, up + 6],
          [side, forward, up + 66],
        ],
        [3.4, 3.4],
        gold,
        forward ? -2 : 0.5,
      );
    }
    // Two floating hands without arms.
    for (const side of [-1, 1]) {
      const raise = Math.max(0, -strike) * 46 + Math.sin(phase + side) * 3;
      const hit = Math.max(0, strike);
      const hand: Point = [
        side * (62 - hit * 34),
        10 + hit * 44 - Math.max(0, -strike) * 10,
        up + 34 + raise - hit * 10,
      ];
      model.ball(hand, [16, 14, 15], skin, 6);
      for (const finger of [-9, 0, 9])
        model.ball([hand[0] + finger, hand[1] + 12, hand[2] + 3], [5.4, 6, 5.4], skin, 8);
      model.turned(
        [hand[0], hand[1] - 4, hand[2] - 21],
        [
          [13, 0],
          [15, 8],
        ],
        gold,
        { near: 5 },
      );
      model.turned(
        [side * 38, 0, up + 66],
        [
          [19, 0],
          [16, 8],
          [5, 15],
        ],
        gold,
        { near: 2 },
      );
      model.ball([side * 38, 0, up + 83], [5, 5, 5], jade, 3);
    }
    const head = model.ball([0, 4, up + 91], [24, 20, 20], skin, 5);
    head.eyes({ at: [10.5, 17, 1], size: 7, colour: '#0fa890', lid: '#8a5030' });
    head.mouth([0, 19, -10], 10, { fangs: 2 });
    model.limb(
      [
        [0, 20, up + 76],
        [0, 24, up + 64],
        [0, 21, up + 54],
      ],
      [6, 5, 1],
      ['#6a4a58', '#2f1c30', '#140a1c'],
      9,
    );
    model.turned(
      [0, 2, up + 101],
      [
        [24, 0],
        [24, 6],
        [20, 9],
      ],
      gold,
      { near: 6 },
    );
    // A flat board on top of the crown, with strings of jade at its front and back
    const board = (side: number, forward: number, rise = 0): Point => [
      side * 31,
      3 + forward * 25,
      up + 119 + rise,
    ];
    model.limb(
      [
        [0, 2, up + 108],
        [0, 2, up + 116],
      ],
      [9, 9],
      gold,
      6.5,
    );
    model.plate(
      [board(-1, -1), board(1, -1), board(1, 1), board(-1, 1)],
      ['#8a5ad0', '#3f2488', '#1c0f48'],
      { near: 9 },
    );
    model.plate([board(-1, 1), board(1, 1), board(1, 1, -5), board(-1, 1, -5)], gold, {
      near: model.view.fromBehind ? -9 : 12,
    });
    for (const string of [-2, -1, 0, 1, 2]) {
      for (const bead of [0, 1]) {
        const swing = Math.sin(phase + string) * bead * 0.8;
        model.ball(
          [string * 14 + swing, 28, up + 109 - bead * 7],
          [3.4, 3.4, 3.4],
          jade,
          model.view.fromBehind ? -20 : 14,
        );
      }
    }
  },
};
