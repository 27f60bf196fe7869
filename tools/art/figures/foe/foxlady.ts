import type { Kind } from './Foe';
import type { Shades } from './Model';

const silk: Shades = ['#ffc0e0', '#d0408a', '#5a1460'];
const sash: Shades = ['#fff0b0', '#f0b040', '#984a28'];
const fur: Shades = ['#fffaf0', '#ffd8a8', '#d07848'];
const tip: Shades = ['#ffffff', '#ffffff', '#e8b0c8'];
const hair: Shades = ['#8a6ac0', '#3f2468', '#1c0f38'];

/** A fox in the shape of a woman in silk, with visible tails. */
export const foxlady: Kind = {
  colour: '#a050a0',
  height: 116,
  head: { x: 0, y: -80, radius: 28 },
  reach: [-18, 36, 54],
  slashes: 3,
  build(model) {
    const { phase, stride, strike } = model.pose;
    for (let tail = 0; tail < 5; tail++) {
      const angle = (tail - 2) * 0.52 + Math.sin(phase + tail * 0.6) * 0.07;
      const reach = 1 + Math.abs(strike) * 0.14;
      const along = (share: number, back: number) =>
        [
          Math.sin(angle) * 66 * share * reach,
          -10 - back,
          22 + Math.cos(angle) * 74 * share * reach,
        ] as const;
      model.limb(
        [along(0, 0), along(0.45, 8), along(0.85, 10)],
        [5, 11, 11],
        fur,
        -16 - Math.abs(tail - 2) * 0.1,
      );
      model.limb(
        [along(0.82, 10), along(1.12, 9)],
        [10.5, 1],
        tip,
        -15.9 - Math.abs(tail - 2) * 0.1,
      );
    }
    const step = stride * Math.sin(phase) * 3;
    const robe = model.turned(
      [step, 0, 2],
      [
        [26, 0],
        [21, 16],
        [13, 40],
        [15, 56],
      ],
      silk,
    );
    robe.within((context, { x, y }) => {
      const front = x + model.view.sine * 10;
      context.fillStyle = model.view.fromBehind ? 'transparent' : '#fff0f8';
      context.beginPath();
      context.moveTo(front - 3, y - 12);
      context.lineTo(front + 3, y - 12);
      context.lineTo(front + 9, y + 44);
      context.lineTo(front - 9, y + 44);
      context.fill();
    });
    model.turned(
      [0, 0, 40],
      [
        [14, 0],
        [15, 9],
      ],
      sash,
      { near: 1 },
    );
    for (const side of [-1, 1]) {
      const strikes = side < 0;
      const raise = strikes ? Math.max(0, -strike) * 34 : 0;
      const far = strikes ? 12 + strike * 24 : 10;
      const hand = [side * (24 - Math.max(0, strike) * 6), far, 46 + raise] as const;
      model.limb(
        [[side * 13, 0, 54], [side * 23, far * 0.4, 48 + raise * 0.5], hand],
        [6, 8, 10],
        silk,
        4,
      );
      model.ball([hand[0], hand[1] + 5, hand[2] + 3], [4.6, 4.6, 4.6], fur, 7);
      if (!strikes) continue;
      const fan = [0, 1, 2, 3, 4, 5].map((rib) => {
        const angle = (rib - 2.5) * 0.42 - 0.25;
        return [
          hand[0] + Math.sin(angle) * 25,
          hand[1] + 8,
          hand[2] + 4 + Math.cos(angle) * 25,
        ] as const;
      });
      model.plate(
        [[hand[0], hand[1] + 8, hand[2] + 2], ...fan],
        ['#fff6c8', '#ff9a5a', '#c83a5a'],
        { near: 9 },
      );
    }
    model.ball([0, -5, 80], [26, 21, 24], hair, 2);
    for (const side of [-1, 1]) {
      model.plate(
        [
          [side * 6, 0, 98],
          [side * 23, -2, 124],
          [side * 26, 0, 90],
        ],
        fur,
        { near: 3 },
      );
      model.plate(
        [
          [side * 12, 2, 99],
          [side * 21.5, 0, 115],
          [side * 23, 2, 95],
        ],
        ['#ffb0c0', '#f07a9a', '#b04070'],
        { near: 4, line: 0 },
      );
    }
    const head = model.ball([0, 5, 77], [23, 19, 19], fur, 5);
    model.ball([0, 22, 71], [9, 8, 6.5], tip, 6).patch([0, 8, 3], 2.8, 2.2, '#3a1438');
    head.eyes({ at: [10.5, 16, 2], size: 6.8, colour: '#9a2ae0', lid: '#e08a60' });
    head.patch([0, 18, 12], 2.6, 4, '#e0304a');
    model.plate(
      [
        [-22, 12, 86],
        [-10, 20, 92],
        [0, 21, 97],
        [10, 20, 92],
        [22, 12, 86],
        [18, 4, 104],
        [-18, 4, 104],
      ],
      hair,
      { near: 6, round: true },
    );
    model.ball([17, 8, 99], [6, 6, 6], ['#ffe0f0', '#ff5a9a', '#a01a5a'], 9);
  },
};
