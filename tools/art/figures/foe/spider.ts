/*
 * Builds the spider from eight jointed legs, a round back that carries a drawn face, and a head
 * with its own eyes and fangs. `stride` sets how far the legs swing, and `strike` lifts or throws
 * the front two pairs as well as opening the fangs. The faces are placed on their balls and not in
 * the model's space.
 */
import { disc, oval, strokeLine } from '../../common/shapes';
import type { Kind } from './Foe';
import type { Shades } from './Model';

const body: Shades = ['#a888e8', '#5030a0', '#200f50'];
const legs: Shades = ['#8a68d0', '#3a2080', '#180a40'];

/** A spider with a human face on its back. */
export const spider: Kind = {
  colour: '#7a4ab0',
  height: 92,
  head: { x: 0, y: -36, radius: 27 },
  reach: [0, 42, 32],
  build(model) {
    const { phase, stride, strike } = model.pose;
    for (const side of [-1, 1] as const) {
      for (const leg of [0, 1, 2, 3]) {
        // Neighbouring legs are half a turn apart and so are the two sides, so four legs swing
        // forward while the other four swing back.
        const swing = stride * Math.sin(phase + leg * Math.PI + (side > 0 ? Math.PI : 0));
        const along = 30 - leg * 20;
        // The spider rises on its hind legs and attacks with the front ones.
        const share = [1, 0.7, 0, 0][leg]!;
        // At a strike of -1 the front pair rises by 62 and the second by 43.4; at 1 they reach 34
        // and 23.8 forward. The hind pairs have a share of 0 and only walk.
        const raise = Math.max(0, -strike) * 62 * share;
        const far = Math.max(0, strike) * 34 * share;
        const lift = Math.max(0, swing) * 6 + raise;
        // The knee takes 0.6 of the lift and the points beyond it take all of it, so the outer leg
        // swings up round the knee.
        model.limb(
          [
            [side * 14, 8 - leg * 5, 30],
            [side * 38, along * 0.7 + swing * 4 + far * 0.5, 64 + lift * 0.6 - leg * 2],
            [side * 52, along + swing * 7 + far, 30 + lift],
            [side * (60 - Math.abs(along) * 0.25), along * 1.25 + swing * 8 + far, 2 + lift],
          ],
          [4.6, 4.4, 3, 1],
          legs,
          along > 0 ? 2 : -4,
        );
        // This repeats the knee's position from the limb above, 1 lower, so a change to one must
        // be made to the other.
        model.ball(
          [side * 38, along * 0.7 + swing * 4 + far * 0.5, 63 + lift * 0.6 - leg * 2],
          [4.6, 4.6, 4.6],
          ['#ffb0d0', '#f0407a', '#901050'],
          along > 0 ? 3 : -3,
        );
      }
    }
    const back = model.ball([0, -26, 48 + Math.sin(phase)], [27, 27, 26], body, -2);
    back.shine([-11, 0, 13], 6, 3);
    // Widths and sideways offsets are multiplied by `facing`, but heights are not, so the face
    // narrows as the back turns.
    back.on([0, -26, 4], (context, { x, y }, facing) => {
      oval(context, { x, y }, 15 * facing, 18, '#fff2e0');
      for (const side of [-1, 1])
        oval(context, { x: x + side * 6 * facing, y: y - 3 }, 3.4 * facing, 4, '#2a1048');
      context.beginPath();
      // Canvas `arc` throws on a negative radius, so this relies on `facing` being zero or more.
      // With y downwards, these angles trace the lower part of the circle, a smile.
      context.arc(x, y + 5, 6 * facing, 0.2, Math.PI - 0.2);
      strokeLine(context, '#c0204a', 2.4);
    });
    const head = model.ball([0, 10, 33], [22, 19, 18], body, 5);
    head.eyes({ at: [8, 16, 3], size: 6.6, colour: '#e8305a', lid: '#3a2080' });
    for (const [side, up, size] of [
      [-17, 6, 3],
      [17, 6, 3],
      [-6, 13, 2.4],
      [6, 13, 2.4],
    ] as const) {
      head.on([side, 13, up], (context, place) => {
        // The dark disc goes first and is 1 larger, which leaves a rim round the bright one.
        disc(context, place, size + 1, '#180a40');
        disc(context, place, size, '#ff5a7a');
      });
    }
    for (const side of [-1, 1]) {
      // The fangs spread only in a hit: at a strike of 1 their middles go from 10 to 15 aside and
      // their tips from 3.8 to 5.8.
      const gape = 2 + Math.max(0, strike) * 5;
      model.limb(
        [
          [side * 6, 26, 25],
          [side * (8 + gape), 31, 17],
          [side * (3 + gape * 0.4), 33, 9],
        ],
        [4, 3.4, 0.8],
        ['#fff8e0', '#f0d8a8', '#a07880'],
        9,
      );
    }
  },
};
