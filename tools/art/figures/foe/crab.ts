/*
 * Builds a crab with three pairs of legs, two claws, a face on the shell and eyes on stalks.
 * Stride and phase move the legs, while strike opens, raises and closes the claws. The first loop
 * mirrors the limbs and eye stalks, and the body and eyeballs follow.
 */
import type { Kind } from './Foe';
import type { Shades } from './Model';

const shell: Shades = ['#ffb08a', '#f0523a', '#9a1a34'];
const legs: Shades = ['#ff9a70', '#d83c30', '#80142c'];
const belly: Shades = ['#fff4dc', '#f8d0a0', '#c88050'];

/** A wide crab with claws larger than its head. */
export const crab: Kind = {
  colour: '#4ab0d0',
  height: 66,
  head: { x: 0, y: -38, radius: 30 },
  reach: [22, 40, 36],
  slashes: 1,
  build(model) {
    const { phase, stride, strike } = model.pose;
    for (const side of [-1, 1] as const) {
      for (const leg of [0, 1, 2]) {
        // Opposite legs are half a cycle apart and neighbours about a third, so the feet don't
        // move in unison. A stride of zero stops them.
        const swing = stride * Math.sin(phase + leg * 2.1 + (side > 0 ? Math.PI : 0));
        const back = 6 - leg * 14 + swing * 5;
        model.limb(
          [
            [side * 20, 4 - leg * 8, 22],
            [side * 42, back * 0.9, 32 + Math.max(0, swing) * 5],
            [side * 50, back, 2 + Math.max(0, swing) * 4],
          ],
          [5, 4.4, 1.6],
          legs,
          -8,
        );
      }
      const lift = side > 0 ? Math.max(0, -strike) * 22 : 0;
      const reach = strike > 0 ? strike * 16 : strike * 6;
      // Both claws close in front of the body: at strike 1 they are 28 from the middle instead of
      // 46. Only the claw on the positive side is raised beforehand.
      const claw = [side * (46 - Math.max(0, strike) * 18), 18 + reach, 46 + lift] as const;
      model.limb([[side * 24, 10, 28], [side * 46, 12, 26], claw], [6, 6, 5], legs);
      // The pincers open from about 5 to 12 before the attack and snap to 2 once strike passes
      // 0.9.
      const gape = 5 + (strike < 0 ? 7 : strike > 0.9 ? -3 : 0) + Math.sin(phase) * 1.5;
      const hand = model.ball(claw, [13, 12, 13], shell, 6);
      hand.shine([-5, 0, 5], 4, 2.4);
      for (const [aside, thick] of [
        [1, 6],
        [-1, 4.4],
      ] as const) {
        model.limb(
          [
            [claw[0] + side * aside * 6, claw[1] + 2, claw[2] + 8],
            [claw[0] + side * aside * (gape + 5), claw[1] + 4, claw[2] + 20],
            [claw[0] + side * aside * (gape - 4), claw[1] + 4, claw[2] + 30],
          ],
          [thick + 1, thick, 1],
          shell,
          7,
        );
      }
      model.limb(
        [
          [side * 9, 14, 44],
          [side * 11, 16, 60],
        ],
        [3, 2.6],
        legs,
        3,
      );
    }
    const body = model.ball([0, 0, 30], [34, 25, 21], shell);
    model.ball([0, 7, 21], [27, 20, 11], belly, 2);
    body.shine([-14, 0, 13], 8, 3.6);
    for (const [side, forward, up] of [
      [-18, 14, 12],
      [0, 16, 15],
      [18, 14, 12],
    ] as const) {
      body.patch([side, forward, up], 3.4, 2.6, '#ffd9a0');
    }
    // This tiny ball serves as an anchor that puts the mouth in front of the shell.
    model.ball([0, 24, 21], [1, 1, 1], belly).mouth([0, 2, 2], 10, { fangs: 3 });
    for (const side of [-1, 1]) {
      const ball = model.ball(
        [side * 11, 16, 63],
        [7.4, 7.4, 7.8],
        ['#fffdf0', '#fff6e0', '#d8a890'],
        5,
      );
      // Each eyeball is a part of its own, so the side is passed as the hand to slant the lid down
      // towards the middle.
      ball.eye([-side * 0.8, 7, 0], { size: 6, colour: '#2a9ac0', lid: '#e04a38' }, side as 1);
    }
  },
};
