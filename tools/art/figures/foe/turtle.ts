/*
 * Builds a turtle from the ground up: legs and tail, the shell with its pattern, then leaves, a
 * trunk and three tree crowns, and last the neck and head. Shell and trunk stand still while the
 * phase sways the crowns and nods the head. `strike` moves only the neck and head.
 */
import { strokeLine } from '../../common/shapes';
import type { Kind } from './Foe';
import { fourLegs } from './fourLegs';
import type { Shades } from './Model';

const skin: Shades = ['#c8f0b0', '#5ab08a', '#24606a'];
const shell: Shades = ['#f0c88a', '#a8703a', '#5a2f30'];
const leaves: Shades = ['#b8f070', '#4aa848', '#1a6048'];

/** An old turtle with an island and a tree on its back. */
export const turtle: Kind = {
  colour: '#4aa8a0',
  height: 100,
  head: { x: 0, y: -36, radius: 26 },
  reach: [0, 46, 34],
  slashes: 1,
  build(model) {
    const { phase, strike } = model.pose;
    for (const [side, forward] of fourLegs) {
      // Legs at diagonally opposite corners have the same product of `side` and `forward`, so they
      // get the same step and move together.
      const [step, lift] = model.step(-side * forward, 6, 4);
      model.limb(
        [
          [side * 22, forward * 17, 18],
          [side * 28, forward * 22 + step, 5 + lift],
        ],
        [9, 8.5],
        skin,
        -3,
      );
    }
    model.limb(
      [
        [0, -24, 12],
        [0, -38, 8],
      ],
      [5, 1],
      skin,
      -6,
    );
    const rim = model.ball([0, -2, 22], [34, 33, 12], ['#fff0c0', '#e0b070', '#9a6038']);
    rim.shine([-16, 0, 3], 5, 2);
    const dome = model.ball([0, -4, 33], [31, 30, 23], shell, 1);
    dome.within((context, { x, y }) => {
      context.beginPath();
      for (const [aside, up] of [
        [-15, 4],
        [15, 4],
        [0, -8],
      ] as const) {
        // Corner 6 falls on corner 0 again and closes the hexagon. Starting each one with moveTo
        // keeps the three apart within a single path, which is stroked once.
        for (let corner = 0; corner <= 6; corner++) {
          const angle = (corner * Math.PI) / 3;
          const [toX, toY] = [x + aside + Math.cos(angle) * 12, y + up + Math.sin(angle) * 9];
          if (corner) context.lineTo(toX, toY);
          else context.moveTo(toX, toY);
        }
      }
      strokeLine(context, 'rgba(70,30,30,0.6)', 2);
    });
    model.ball([0, -6, 53], [20, 18, 7], leaves, 2);
    model.limb(
      [
        [0, -6, 54],
        [3, -6, 66],
        [-2, -6, 78],
      ],
      [4, 3.4, 3],
      ['#c08a5a', '#7a4a38', '#402430'],
      3,
    );
    const sway = Math.sin(phase) * 1.5;
    model.ball([-10 + sway, -6, 80], [15, 13, 8], leaves, 3);
    model.ball([11 + sway, -4, 85], [14, 13, 8], leaves, 3.5);
    model.ball([-1 + sway * 1.5, -6, 93], [13, 12, 8], leaves, 4);
    // At strike -1 the neck ends at 22, just ahead of its root at 20, so the head is pulled in. At
    // strike 1 it ends at 56.
    const out = strike < 0 ? strike * 16 : strike * 18;
    // This point is both the end of the neck and the middle of the head, which keeps them joined
    // in every pose.
    const neck = [0, 38 + out, 34 + Math.sin(phase - 0.6)] as const;
    model.limb([[0, 20, 22], neck], [9, 8.5], skin, 2);
    const head = model.ball(neck, [16, 16, 14], skin, 12);
    head.eyes({ at: [9, 11, 4], size: 6, colour: '#e0901a', lid: '#3f8a78' });
    head.mouth([0, 16, -5], 9, { fangs: 1 });
  },
};
