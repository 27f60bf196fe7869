/*
 * Builds a toad whose height above the ground hangs on one number, `hop`, worked out from stride
 * and strike. Body, head and eyes take all of it and the feet only a part, so the legs stretch
 * when it jumps. A positive `strike` shoots out the tongue, and a negative one lights up the back.
 */
import type { Kind } from './Foe';
import type { Shades } from './Model';

const skin: Shades = ['#b8e86a', '#5aa83a', '#1f5a3a'];
const pale: Shades = ['#fff8d0', '#f0e0a0', '#b8a860'];

/** A toad with a thunderstorm on its back. */
export const toad: Kind = {
  colour: '#7a6ad0',
  height: 70,
  head: { x: 0, y: -42, radius: 32 },
  reach: [0, 40, 34],
  build(model) {
    const { phase, stride, strike, blink } = model.pose;
    // Cutting the sine off at 0 keeps the toad on the ground for half of each cycle. At stride 1
    // and strike 0 the hop runs from 0 to 12.
    const hop = stride * Math.max(0, Math.sin(phase)) * 12 + Math.max(0, strike) * 8;
    const breath = 1 + 0.08 * Math.sin(phase);
    for (const side of [-1, 1]) {
      model.ball([side * 29, -10, 15 + hop * 0.6], [12, 17, 14], skin, -4);
      model.limb(
        [
          [side * 32, -6, 8 + hop * 0.5],
          [side * 37, 10, 4 + hop * 0.2],
        ],
        [6, 4.5],
        skin,
        2,
      );
      model.limb(
        [
          [side * 20, 14, 22 + hop],
          [side * 26, 22, 12 + hop],
          [side * 24, 26, 4 + hop * 0.7],
        ],
        [7, 6, 5.5],
        skin,
        4,
      );
      for (const toe of [-1, 0, 1]) {
        model.ball(
          [side * 24 + toe * 6, 30 - Math.abs(toe) * 2, 3 + hop * 0.7],
          [3.2, 4, 3],
          skin,
          6,
        );
      }
    }
    const body = model.ball([0, -2, 30 + hop], [32, 29, 24], skin);
    // `up` counts from the middle of the body, at 30 + hop, so the yellow balls ride along with
    // the back.
    for (const [side, forward, up, size] of [
      [-17, -10, 20, 5],
      [4, -16, 22, 6],
      [18, -8, 17, 4.5],
      [-4, 2, 25, 4],
    ] as const) {
      const bolt = model.ball(
        [side, forward, 30 + hop + up],
        [size, size, size],
        ['#fff9b0', '#ffd83a', '#c87a1a'],
        -2,
      );
      bolt.shine([-1, 0, 1.5], size * 0.35, size * 0.25, 0.8);
    }
    model.ball([0, 17, 24 + hop], [23, 12, 15 * breath], pale, 3);
    const head = model.ball([0, 15, 42 + hop], [29, 17, 15], skin, 5);
    head.patch([-19, 13, -2], 5, 3, '#ffb08a');
    head.patch([19, 13, -2], 5, 3, '#ffb08a');
    body.shine([-14, 0, 12], 7, 3);
    head.mouth([0, 17, -4], 20, { fangs: 0 });
    if (strike > 0) {
      // At strike 1 the tip moves from 34 to 86 but the middle point only to 58, which keeps the
      // tongue stretched out evenly.
      const tip = [0, 34 + strike * 52, 34 + hop] as const;
      model.limb(
        [[0, 28, 36 + hop], [0, 34 + strike * 24, 42 + hop], tip],
        [5, 4, 8],
        ['#ff9ab0', '#f04a6a', '#a01a48'],
        12,
      );
    }
    for (const side of [-1, 1] as const) {
      const lid = model.ball([side * 15, 14, 56 + hop], [9.5, 9.5, 9.5], skin, 8);
      // During a blink the ball is left plain, and its skin colour serves as the closed lid.
      if (!blink)
        lid.eye([side * 0.5, 9, 0.5], { size: 7, colour: '#ffb01a', lid: '#4a9636' }, side);
    }
    if (strike < 0) model.light([0, -6, 62], 34, '#ffe86a', 0.7 * -strike);
  },
};
