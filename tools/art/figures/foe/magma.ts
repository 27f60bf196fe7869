/*
 * Builds a drop of lava that changes shape as it hops. `squash` trades width for height, and `hop`
 * lifts the flames, body, rocks, face and arms, while the light stays at a fixed height. The rocks
 * take both values, so they keep close to the surface as it stretches.
 */
import { disc, oval } from '../../common/shapes';
import type { Kind } from './Foe';
import type { Shades } from './Model';

const lava: Shades = ['#fff08a', '#ff8a1f', '#c8281a'];
const crust: Shades = ['#9a6a70', '#4a2c40', '#200f28'];

/** A living drop of lava. */
export const magma: Kind = {
  colour: '#c84a2a',
  height: 74,
  head: { x: 0, y: -34, radius: 31 },
  reach: [0, 34, 30],
  build(model) {
    const { phase, stride, strike } = model.pose;
    // A positive value makes the drop taller and narrower, in spite of the name. With the sine at
    // zero, a strike of 1 gives 0.1, so `wide` is 32.4 and `high` 34.1; a strike of -1 gives 39.6
    // and 27.9.
    const squash = Math.sin(phase) * (0.06 + stride * 0.1) + strike * 0.1;
    // Cutting the sine off at zero keeps the drop on the ground for half of each turn; in the
    // other half it rises to 12 at a stride of 1.
    const hop = stride * Math.max(0, Math.sin(phase)) * 12;
    const [wide, high] = [36 * (1 - squash), 31 * (1 + squash)];
    model.flame([-3, -4, 50 + hop + squash * 30], 17, ['#fff8b0', '#ffb02a', '#ff5a1a'], {
      near: -6,
    });
    model.flame([-17, -6, 44 + hop], 11, ['#fff8b0', '#ffb02a', '#ff5a1a'], { near: -5 });
    model.flame([15, -6, 45 + hop], 12, ['#fff8b0', '#ffb02a', '#ff5a1a'], { near: -5 });
    const body = model.turned(
      [0, 0, hop],
      [
        [wide * 0.95, 3],
        [wide * 1.06, 10],
        [wide * 0.92, high * 1.1],
        [wide * 0.55, high * 1.65],
        [wide * 0.15, high * 1.78],
      ],
      lava,
    );
    body.shine([-13, 0, 14], 8, 5, 0.6);
    body.within((context, { x, y }) => {
      for (const [aside, drop, size] of [
        [-30, 14, 8],
        [31, 16, 9],
        [5, 24, 6],
      ] as const)
        disc(context, { x: x + aside, y: y + drop }, size, '#ffd84a');
      // This comes after the discs because its top edge reaches y + 24 and so covers the lower
      // part of the disc centred there.
      oval(context, { x, y: y + 38 }, wide * 1.1, 14, '#d8401a');
    });
    // Plates of cold rock on the lava
    for (const [side, forward, up, width] of [
      [-25, 6, 28, 12],
      [26, 2, 32, 12],
      [0, -26, 34, 18],
      [-13, 8, 50, 10],
      [14, 4, 49, 9],
      [-20, -18, 16, 13],
      [21, -20, 18, 12],
    ] as const) {
      // With `squash` at 0.1, the rock at side 26 and height 32 moves to 23.4 and 34.56, plus
      // `hop`.
      const rock = model.ball(
        [side * (1 - squash), forward, up * (1 + squash * 0.8) + hop],
        [width, 8, width * 0.62],
        crust,
        8,
      );
      rock.shine([-width * 0.3, 0, 2], width * 0.3, 1.6, 0.25);
    }
    // This tiny ball serves as an anchor for the eyes and mouth. It follows `hop` but not
    // `squash`, so the face keeps its shape.
    const face = model.ball([0, 20, 27 + hop], [0.5, 0.5, 0.5], lava, 14);
    face.eyes({ at: [12, 12, 5], size: 8.4, colour: '#c81a2a', lid: '#4a2c40' });
    face.mouth([0, 14, -7], 16, { fangs: 4, inside: '#7a1020' });
    for (const side of [-1, 1]) {
      const swing = Math.max(0, -strike) * 26;
      // The hands are at 12 forward at rest, -8 at a strike of -1, when `swing` also lifts them by
      // 26, and 32 at a strike of 1.
      const far = 12 + strike * 20;
      model.limb(
        [
          [side * 30, 4, 22 + hop],
          [side * 43, far * 0.5, 20 + swing * 0.6 + hop],
          [side * 43, far, 24 + swing + hop],
        ],
        [7, 6, 9],
        lava,
        4,
      );
      model.ball([side * 43, far + 1, 27 + swing + hop], [9, 8, 6.5], crust, 8);
    }
    model.light([0, 8, 32], 54, '#ff7a1a', 0.3);
  },
};
