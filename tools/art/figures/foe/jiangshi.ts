/*
 * Builds a robed figure that hops as one piece with both arms held out in front. `hop` goes into
 * the height of the feet, robe, arms, head, hat and charm, so a new part without it would stay
 * behind when the figure leaves the ground. `strike` moves both arms together and swings the
 * charm, which is drawn only when the view is not from behind.
 */
import { fade } from '../../common/colours';
import { oval, strokeLine } from '../../common/shapes';
import type { Kind } from './Foe';
import type { Shades } from './Model';

const robe: Shades = ['#6a8ad8', '#2f3f90', '#161a50'];
const gold: Shades = ['#fff0a8', '#e8b03a', '#8a5020'];
const skin: Shades = ['#e0fff0', '#9ad8c0', '#4a8a90'];
const hat: Shades = ['#e85a5a', '#9a1a38', '#4a0c30'];
const paper: Shades = ['#fff6b0', '#ffdc5a', '#d8982a'];

/** An undead official who hops, with a paper charm in front of his face. */
export const jiangshi: Kind = {
  colour: '#4a5aa8',
  height: 116,
  head: { x: 0, y: -74, radius: 27 },
  reach: [0, 42, 56],
  slashes: 3,
  build(model) {
    const { phase, stride, strike } = model.pose;
    // The absolute sine gives two hops for each turn of `phase`. With `stride` at 1 they peak at
    // 13, and a strike of 1 adds 6 even when the figure stands still.
    const hop = stride * Math.abs(Math.sin(phase)) * 13 + Math.max(0, strike) * 6;
    for (const side of [-1, 1])
      model.ball([side * 9, 5, 5 + hop], [8, 11, 6], ['#5a5070', '#2a2240', '#140e28']);
    const body = model.turned(
      [0, 0, 8 + hop],
      [
        [24, 0],
        [22, 14],
        [18, 34],
        [15, 48],
      ],
      robe,
    );
    body.within((context, { x, y }) => {
      const front = model.view.fromBehind ? 0 : 1;
      // The badge slides sideways with the sine of the view, by up to 13, so it seems to sit on a
      // round robe and not flat on the picture.
      const middle = x + model.view.sine * 13;
      if (front) {
        context.fillStyle = '#f0c04a';
        context.fillRect(middle - 9, y - 12, 18, 16);
        oval(context, { x: middle, y: y - 4 }, 5, 5, '#e04a4a');
      }
      context.beginPath();
      // Canvas y grows downwards, so the angles from 0 to π draw just the lower half, which reads
      // as a band round the near side.
      context.ellipse(x, y + 14, 26, 9, 0, 0, Math.PI);
      strokeLine(context, '#f0c04a', 3);
    });
    // A strike of -1 raises the hands by 34, while a strike of 1 lowers them by 4.
    const raise = strike < 0 ? -strike * 34 : strike * -4;
    for (const side of [-1, 1]) {
      // The two terms add up to `strike * 12`, so the hands reach 22 forward at -1, 34 at rest and
      // 46 at 1.
      const far = 34 + Math.max(0, strike) * 12 + Math.min(0, strike) * 12;
      model.limb(
        [
          [side * 14, 2, 50 + hop],
          [side * 17, far * 0.5, 50 + hop + raise * 0.5],
          [side * 15, far, 50 + hop + raise],
        ],
        [7, 8, 9.5],
        robe,
        5,
      );
      model.limb(
        [
          [side * 15, far + 2, 50 + hop + raise],
          [side * 14, far + 9, 47 + hop + raise],
        ],
        [5, 3.4],
        skin,
        10,
      );
    }
    const head = model.ball([0, 2, 75 + hop], [22, 21, 19], skin, 4);
    head.eyes({ at: [10.5, 17, 0], size: 6.4, colour: '#e0203a', lid: '#6ab0a0' });
    head.mouth([0, 20, -11], 8, { fangs: 2 });
    model.turned(
      [0, 0, 84 + hop],
      [
        [25, 0],
        [25, 4],
        [21, 7],
      ],
      gold,
      { near: 5 },
    );
    model.turned(
      [0, 0, 90 + hop],
      [
        [20, 0],
        [16, 11],
        [5, 18],
      ],
      hat,
      { near: 6 },
    );
    model.ball([0, 0, 111 + hop], [4.4, 4.4, 4.4], gold, 7);
    // Moves only the lower edge of the charm. At a sine and stride of zero it is 3 at rest, 8 at a
    // strike of -1 and -2 at a strike of 1, which presses the paper back towards the face.
    const blown = 3 + strike * -5 + Math.sin(phase) * 1.5 + stride * 4;
    const charm = [
      [-6.5, 23, 84],
      [6.5, 23, 84],
      [6.5, 24 + blown, 58],
      [-6.5, 24 + blown, 58],
    ] as const;
    if (!model.view.fromBehind) {
      model.plate(
        charm.map(([side, forward, up]) => [side, forward, up + hop] as const),
        paper,
        { near: 12 },
      );
      // Height 71 is halfway between the charm's edges at 84 and 58, and half of `blown` follows
      // its slant, so the mark stays in the middle as the paper swings.
      const ink = model.at([0, 24 + blown / 2, 71 + hop]);
      model.add(ink.depth + 20, (context) => {
        context.beginPath();
        // The points form one unbroken line, so their order matters: the pen goes back along the
        // top bar to reach the stem. The first `lineTo` after `beginPath` only sets the start.
        for (const [dx, dy] of [
          [-3, -7],
          [3, -7],
          [0, -7],
          [0, 0],
          [-3, 0],
          [3, 0],
          [-3, 6],
          [3, 8],
        ] as const)
          context.lineTo(ink.x + dx, ink.y + dy);
        strokeLine(context, fade('#c8202a', 0.95), 1.9);
      });
    }
  },
};
