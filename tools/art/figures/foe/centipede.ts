/*
 * Builds a centipede as a chain of 12 joints, from the tail on the ground to a raised front that
 * carries the head. One function maps a share of the length to a point, and the joints, legs and
 * head are placed by it. Strike moves the raised half, while phase and stride drive the crawl.
 */
import type { Point } from '../View';
import type { Kind } from './Foe';
import type { Shades } from './Model';

const shell: Shades = ['#ff9a4a', '#a8242a', '#4a0824'];
const dark: Shades = ['#8a4a70', '#4a1840', '#1c0620'];
const legs: Shades = ['#ffe08a', '#f09a2a', '#a0401a'];
const fangs: Shades = ['#ffffff', '#f0d0a0', '#8a5060'];
const JOINTS = 12;

/** A centipede that rises before it bites. */
export const centipede: Kind = {
  colour: '#9a2a38',
  height: 116,
  head: { x: 0, y: -84, radius: 27 },
  reach: [0, 46, 60],
  build(model) {
    const { phase, stride, strike } = model.pose;
    const out = strike < 0 ? strike * 18 : strike * 30;
    const high = strike < 0 ? 10 : -strike * 22;
    const along = (share: number): Point => {
      // The share shifts the phase, so the sway travels along the body. It is 3 at rest and 8 when
      // stride is 1.
      const crawl = Math.sin(phase + share * 9) * (3 + 5 * stride);
      // The body runs along the ground in a curve, then up
      if (share < 0.5) {
        const angle = share * 2 * 3.6;
        return [Math.sin(angle + 2.6) * 34 + crawl * 0.4, Math.cos(angle + 2.6) * 27 - 10, 11];
      }
      const rise = (share - 0.5) * 2;
      // The raised half starts where the ground curve ends: 6.2 is 3.6 + 2.6. Changing one without
      // the other would break the body in two.
      const [side, forward] = [Math.sin(6.2) * 34, Math.cos(6.2) * 27 - 10];
      // At rise 1 the base has faded out, leaving forward 8 + out and height 81 + high. The sine
      // arches the middle back by up to 16.
      return [
        side * (1 - rise) + crawl * 0.6 * rise,
        forward * (1 - rise) - Math.sin(rise * Math.PI) * 16 + rise * (8 + out),
        11 + rise * (70 + high),
      ];
    };
    for (let joint = 0; joint < JOINTS; joint++) {
      const share = joint / (JOINTS - 1);
      const place = along(share);
      // Joints grow from 8 at the tail to about 16, which they reach at a share of 0.625 and then
      // keep.
      const size = 8 + 8 * Math.sin(Math.min(1, share * 1.6) * 1.5);
      const isUp = share > 0.5;
      const kick = Math.sin(phase * 2 + joint * 1.3) * (isUp ? 3 : 2 + 4 * stride);
      for (const side of [-1, 1]) {
        const [x, y, z] = place;
        // Raised legs wave up and down, whereas legs on the ground kick forward and back with
        // their tips held at height 1.
        model.limb(
          isUp
            ? [
                [x + side * size * 0.7, y, z],
                [x + side * (size + 11), y + 6, z + 6 + kick],
                [x + side * (size + 15), y + 16, z - 3 + kick],
              ]
            : [
                [x + side * size * 0.7, y, z],
                [x + side * (size + 8), y + 2, z + 4],
                [x + side * (size + 13), y + 4 + kick, 1],
              ],
          [3.4, 3, 0.8],
          legs,
          isUp ? 1 : -2,
        );
      }
      const plate = model.ball(
        place,
        [size + 2, size, size * 0.95],
        joint % 2 ? shell : dark,
        isUp ? joint * 1.2 : 0,
      );
      if (isUp) plate.patch([0, size, -1], size * 0.55, size * 0.5, '#ffc070');
    }
    const [side, forward, up] = along(1);
    const head = model.ball([side, forward + 7, up + 8], [23, 19, 18], shell, 22);
    head.eyes({ at: [10, 15, 3], size: 7.4, colour: '#d0e02a', lid: '#6a1028' });
    head.shine([-9, 0, 10], 5, 2.4);
    for (const hand of [-1, 1]) {
      // The fangs spread before the bite: the gape grows from 6 to 14 as strike falls to -1.
      const gape = 6 + Math.max(0, -strike) * 8;
      model.limb(
        [
          [side + hand * 13, forward + 18, up - 1],
          [side + hand * (18 + gape), forward + 24, up - 13],
          [side + hand * (5 + gape * 0.5), forward + 30, up - 25],
        ],
        [4.6, 4.2, 0.8],
        fangs,
        26,
      );
      model.limb(
        [
          [side + hand * 8, forward + 8, up + 23],
          [side + hand * 24, forward + 4, up + 40],
          [side + hand * 42, forward - 2 + Math.sin(phase) * 3, up + 38],
        ],
        [3, 2.4, 0.8],
        dark,
        21,
      );
    }
  },
};
