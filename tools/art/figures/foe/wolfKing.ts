/*
 * Builds an upright wolf: tail, legs, trunk, arms with bracelets and claws, mane, and a head made
 * of many small parts. Claws and bracelets are placed from the foot, elbow and hand points, and
 * all head parts from one middle point, so moving such a point carries its details along. A
 * negative `strike` lifts mainly the right arm, and a positive one brings it down and forward
 * while the head pushes on and the jaw opens.
 */
import type { Point } from '../View';
import type { Kind } from './Foe';
import type { Shades } from './Model';

const fur: Shades = ['#9a88d8', '#443478', '#171038'];
const mane: Shades = ['#6a50b8', '#2a1a5c', '#0e0828'];
const pale: Shades = ['#f0e8ff', '#b8a8e0', '#6a589a'];
const claw: Shades = ['#ffffff', '#ffe8c0', '#b08878'];
const gold: Shades = ['#fff4b0', '#f0b03a', '#8a4820'];

/** The king of the wolves, who walks upright and has a mane of black wind. */
export const wolfKing: Kind = {
  colour: '#5a4a98',
  height: 130,
  head: { x: 0, y: -92, radius: 30 },
  reach: [-20, 48, 50],
  slashes: 3,
  build(model) {
    const { phase, stride, strike } = model.pose;
    const breath = Math.sin(phase) * 1.5;
    const sway = Math.sin(phase) * 5;
    // The sway grows from 0 at the root to 1.4 times at the tip, so the tail bends instead of
    // turning stiffly.
    model.limb(
      [
        [0, -14, 32],
        [sway * 0.5, -34, 28],
        [sway, -52, 40],
        [sway * 1.4, -62, 58],
      ],
      [6, 11, 12, 1],
      mane,
      -10,
    );
    for (const side of [-1, 1]) {
      const [step, lift] = model.step(side, 13, 8);
      const foot: Point = [side * 23, step + 4, 5 + lift];
      // The second point lies ahead of the hip and the third behind the foot (step - 7 against
      // step + 4). This gives the leg the double bend of an animal's hind leg.
      model.limb(
        [
          [side * 13, 0, 38],
          [side * 22, step * 0.5 + 10, 27 + lift],
          [side * 21, step - 7, 14 + lift],
          foot,
        ],
        [12, 10, 6, 6],
        fur,
        -2,
      );
      for (const toe of [-6, 0, 6])
        model.limb(
          [
            [foot[0] + toe, foot[1] + 6, 4 + lift],
            [foot[0] + toe * 1.2, foot[1] + 14, 2 + lift],
          ],
          [4.4, 1],
          claw,
          1,
        );
    }
    model.ball([0, -2, 42], [19, 15, 16], fur);
    model.ball([0, 2, 66 + breath], [32, 23, 23], fur, 1);
    // Lower tufts are narrower: half the width is 15 at 66 but 15 - 22 * 0.3 = 8.4 at 44.
    for (const up of [44, 55, 66])
      model.plate(
        [
          [-15 + (66 - up) * 0.3, 22, up + 10],
          [0, 25, up - 8],
          [15 - (66 - up) * 0.3, 22, up + 10],
        ],
        pale,
        { near: 4, line: 0 },
      );
    for (const side of [-1, 1]) {
      // Negative x is the wolf's right side. That arm does the blow, with a raise of 72 against
      // 10, and the left one follows with 0.4 of the movement.
      const isRight = side < 0;
      const raise = Math.max(0, -strike) * (isRight ? 72 : 10);
      const hit = Math.max(0, strike) * (isRight ? 1 : 0.4);
      // `side` gives the arms opposite swings while walking, and a stride of 0 stops them.
      const swing = -stride * Math.sin(phase) * side * 12;
      const elbow: Point = [side * 47, -4 + hit * 20 + swing * 0.4, 54 + raise * 0.5];
      // Standing still at strike 1, the right hand goes from [-50, 16, 34] to [-16, 52, 40],
      // forward and across towards the middle.
      const hand: Point = [
        side * (50 - hit * 34),
        16 + hit * 36 - raise * 0.25 + swing,
        34 + raise + hit * 6,
      ];
      model.limb([[side * 30, -2, 78], elbow, hand], [13, 10, 9], fur, 3);
      // The bracelet sits two thirds of the way from elbow to hand. It is 6 high and built upwards
      // from its base, so taking off 3 centres it on that point.
      model.turned(
        [
          (elbow[0] + hand[0] * 2) / 3,
          (elbow[1] + hand[1] * 2) / 3,
          (elbow[2] + hand[2] * 2) / 3 - 3,
        ],
        [
          [11, 0],
          [11, 6],
        ],
        gold,
        { near: 6 },
      );
      model.ball(hand, [11, 10, 10], fur, 8);
      for (const finger of [-1, 0, 1]) {
        const tip: Point = [hand[0] + finger * 8 - side * 2, hand[1] + 16, hand[2] - 14 + hit * 6];
        model.limb(
          [
            [hand[0] + finger * 6, hand[1] + 7, hand[2] - 2],
            [hand[0] + finger * 8, hand[1] + 14, hand[2] - 5],
            tip,
          ],
          [4, 3.4, 0.7],
          claw,
          11,
        );
      }
    }
    // A mane like black flames
    for (const [aside, back, long] of [
      [-34, -4, 30],
      [-20, -12, 38],
      [0, -16, 42],
      [20, -12, 38],
      [34, -4, 30],
    ] as const) {
      // Each lock is shifted in time by its own `aside`, and only its tip takes the wind, so the
      // roots stay on the shoulders.
      const wind = Math.sin(phase + aside) * 3;
      model.limb(
        [
          [aside * 0.6, back, 78],
          [aside, back - 6, 90],
          [aside * 1.35 + wind, back - 18, 76 + long],
        ],
        [14, 11, 0.8],
        mane,
        2,
      );
    }
    // Ears, cheeks, jaw, snout and fangs are all measured from this point. It takes the same
    // `breath` as the chest, so the head doesn't slide against it.
    const [x, y, z] = [0, 17 + Math.max(0, strike) * 6, 93 + breath];
    for (const side of [-1, 1]) {
      model.plate(
        [
          [x + side * 6, y - 2, z + 13],
          [x + side * 21, y - 8, z + 42],
          [x + side * 24, y - 4, z + 6],
        ],
        fur,
        { near: 4 },
      );
      model.plate(
        [
          [x + side * 11, y, z + 13],
          [x + side * 19, y - 5, z + 32],
          [x + side * 21, y - 1, z + 9],
        ],
        ['#ffb0d0', '#c0609a', '#6a2a68'],
        { near: 5, line: 0 },
      );
      model.plate(
        [
          [x + side * 14, y + 2, z + 4],
          [x + side * 35, y - 4, z - 5],
          [x + side * 15, y + 2, z - 14],
        ],
        fur,
        { near: 5 },
      );
    }
    const head = model.ball([x, y, z], [23, 19, 19], fur, 7);
    // Only the jaw drops, by 6 at strike 1. Snout and fangs keep their height, and that opens the
    // mouth.
    const jaw = model.ball([x, y + 18, z - 13 - Math.max(0, strike) * 6], [9, 13, 5], pale, 8);
    jaw.patch([0, 12, 3], 6, 3, '#c0304a');
    const snout = model.ball([x, y + 21, z - 5], [12, 16, 9], pale, 10);
    snout.patch([0, 15, 4], 5, 3.6, '#120a24');
    for (const side of [-1, 1])
      model.limb(
        [
          [x + side * 7, y + 30, z - 9],
          [x + side * 7, y + 31, z - 15],
        ],
        [2.8, 0.6],
        claw,
        14,
      );
    head.eyes({ at: [10.5, 16, 4], size: 7, colour: '#ff3050', lid: '#2a1a5c' });
    // A scar on one side only: 12 lies close to the eye's 10.5, and the line runs from above the
    // eye to below it.
    head.on([12, 16, 5], (context, place) => {
      context.beginPath();
      context.moveTo(place.x - 2, place.y - 12);
      context.lineTo(place.x + 3, place.y + 11);
      context.strokeStyle = '#ff9ab0';
      context.lineWidth = 2;
      context.stroke();
    });
  },
};
