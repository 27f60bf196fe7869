/*
 * Builds a dragon's skeleton from the back to the front: wings, tail, legs, glowing heart, ribs,
 * neck and skull. Strike is turned into two offsets, one forward and one up, which move the end of
 * the neck. Jaws, teeth, horns and eyes are placed from that end, so the whole head follows the
 * attack.
 */
import type { Point } from '../View';
import type { Kind } from './Foe';
import type { Shades } from './Model';

const bone: Shades = ['#ffffff', '#ece0cc', '#8a7898'];
const web: Shades = ['#c89aff', '#6a3ac0', '#2a1068'];
const soul: Shades = ['#e8ffd0', '#8aff6a', '#2a9a5a'];

/** The skeleton of a dragon with ragged wings. */
export const boneDragon: Kind = {
  colour: '#6a4aa8',
  height: 140,
  head: { x: 0, y: -92, radius: 30 },
  reach: [0, 56, 80],
  build(model) {
    const { phase, strike } = model.pose;
    // A negative strike draws the head back by up to 18 and raises it by 8, if strike stays within
    // -1 to 1. A positive one thrusts it 34 forward and 22 down.
    const out = strike < 0 ? strike * 18 : strike * 34;
    const high = strike < 0 ? -strike * 8 : -strike * 22;
    for (const side of [-1, 1]) {
      const beat = Math.sin(phase) * 0.16 + Math.max(0, -strike) * 0.3 - Math.max(0, strike) * 0.3;
      // The beat is multiplied by the width, so the wing swings from its root: a beat of 0.16
      // lifts the tip by 16 but the root by only 1.6.
      const at = (wide: number, up: number): Point => [
        side * wide,
        -20 - wide * 0.1,
        62 + up + wide * beat,
      ];
      const [root, wrist, tip] = [at(10, 0), at(46, 48), at(100, 52)];
      model.plate(
        [
          root,
          wrist,
          tip,
          at(88, 26),
          at(92, 6),
          at(72, 16),
          at(70, -12),
          at(52, 6),
          at(42, -18),
          at(28, 0),
        ],
        web,
        { near: -18 },
      );
      // The finger bones end at corners of the web's outline, so these points have to match those
      // above.
      for (const end of [tip, at(92, 6), at(70, -12), at(42, -18)])
        model.limb([wrist, end], [3, 1], bone, -17);
      model.limb([root, wrist], [5, 5], bone, -16);
    }
    // A curved tail, and a neck that rises from the ribs.
    for (let joint = 0; joint < 11; joint++) {
      // The tail is laid from its thin end, of size 3, behind the body. It curls round the front
      // and reaches size 10.5 on the negative side.
      const angle = 0.4 + joint * 0.42 + Math.sin(phase) * 0.05;
      const size = 3 + joint * 0.75;
      const place: Point = [Math.sin(angle) * 46, -Math.cos(angle) * 34 - 6, 8];
      model.ball(place, [size, size, size], bone);
      model.limb(
        [
          [place[0], place[1], place[2] + size * 0.6],
          [place[0], place[1] - 3, place[2] + size * 2],
        ],
        [size * 0.4, 0.6],
        bone,
        -1,
      );
    }
    for (const side of [-1, 1]) {
      for (const end of [-1, 1]) {
        // Diagonally opposite legs pass the same sign, so they step together. The lift is zero and
        // ignored, which keeps the feet at height 4.
        const [step] = model.step(side * end, 9, 0);
        const foot: Point = [side * 32, end * 20 + step, 4];
        model.limb(
          [[side * 14, end * 13, 38], [side * 34, end * 16 + step * 0.4, 28], foot],
          [6, 5, 5],
          bone,
          1,
        );
        for (const toe of [-6, 0, 6])
          model.limb([foot, [foot[0] + toe, foot[1] + 11, 2]], [3.4, 0.8], bone, 3);
      }
    }
    const heart = model.ball([0, 0, 46], [13, 14, 13], soul);
    heart.shine([-3, 0, 4], 3, 2, 0.8);
    for (const rib of [-18, -8, 2, 12, 22]) {
      for (const side of [-1, 1]) {
        model.limb(
          [
            [0, rib - 6, 62],
            [side * 24, rib, 50],
            [side * 17, rib + 4, 30],
            [side * 5, rib + 6, 27],
          ],
          [3.6, 3.4, 2.8, 1],
          bone,
          rib > 0 ? 6 : 0,
        );
      }
    }
    // Share runs from 0 at the ribs to 1 at the skull. The sine term pulls the middle back by 12
    // and vanishes at both ends, which bends the neck without moving them. At rest the end is at
    // forward 32 and height 92.
    const neck = (share: number): Point => [
      Math.sin(phase - share * 2) * 2 * share,
      8 + share * (24 + out) - Math.sin(share * Math.PI) * 12,
      60 + share * (32 + high),
    ];
    for (const share of [0, 0.25, 0.5, 0.75, 1]) {
      const place = neck(share);
      model.ball(place, [9, 9, 8], bone, 8 + share * 8);
      model.limb([place, [place[0], place[1] - 12, place[2] + 10]], [4, 0.8], bone, 7 + share * 8);
    }
    const [x, y, z] = neck(1);
    // The lower jaw drops by this amount: 2 at rest and 11 when strike is 1.
    const gape = Math.max(0, strike) * 9 + 2;
    model.ball([x, y + 20, z - 6 - gape], [12, 18, 5], bone, 17);
    const skull = model.ball([x, y + 6, z + 6], [24, 20, 19], bone, 20);
    const snout = model.ball([x, y + 25, z + 1], [15, 16, 10], bone, 21);
    for (const side of [-1, 1]) {
      snout.patch([side * 5, 15, 3], 2.2, 2.8, '#2a1048');
      // The outer teeth sit 6 further back than the inner ones, to follow the rounded snout.
      for (const tooth of [3, 9])
        model.limb(
          [
            [x + side * tooth, y + 38 - tooth, z - 5],
            [x + side * tooth, y + 39 - tooth, z - 14],
          ],
          [2.8, 0.6],
          bone,
          23,
        );
      model.limb(
        [
          [x + side * 15, y - 2, z + 18],
          [x + side * 32, y - 12, z + 26],
          [x + side * 35, y - 16, z + 48],
        ],
        [7, 6, 0.8],
        ['#e8c8ff', '#8a58c0', '#3a1868'],
        19,
      );
      model.limb(
        [
          [x + side * 20, y, z + 4],
          [x + side * 36, y - 10, z + 4],
        ],
        [5, 0.8],
        bone,
        19,
      );
    }
    skull.eyes({ at: [12, 16, 5], size: 7.4, colour: '#7aff5a', hollow: true });
    model.light([0, 4, 48], 46, '#8aff7a', 0.35);
    if (strike > 0) model.light([x, y + 44, z - 8], 46, '#9aff6a', 0.8 * strike);
  },
};
