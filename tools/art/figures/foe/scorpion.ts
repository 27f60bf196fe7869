/*
 * Builds the scorpion from mirrored legs and claws, a chain of tail joints, and a low body with
 * the face. The tail is worked out as a list of points first, because the balls that fill it and
 * the sting at its end are both placed from that list. `strike` drives the claws and the tail
 * together.
 */
import type { Kind } from './Foe';
import type { Shades } from './Model';

const shell: Shades = ['#ffa878', '#b83a3a', '#500c30'];
const joints: Shades = ['#e87a58', '#8a2434', '#400a28'];
const sting: Shades = ['#fff6a0', '#ffc02a', '#d0601a'];

/** A scorpion with its sting high above the enemy. */
export const scorpion: Kind = {
  colour: '#d09a4a',
  height: 104,
  head: { x: 0, y: -30, radius: 28 },
  reach: [0, 44, 40],
  build(model) {
    const { phase, stride, strike } = model.pose;
    for (const side of [-1, 1] as const) {
      for (const leg of [0, 1, 2]) {
        // A step of 2.1 is about a third of a turn, so the three legs of a side move one after
        // another, and the two sides are half a turn apart.
        const swing = stride * Math.sin(phase + leg * 2.1 + (side > 0 ? Math.PI : 0));
        const along = 10 - leg * 14 + swing * 5;
        // A positive `swing` carries the foot forward and lifts it; a negative one moves it back
        // at ground height, 2.
        model.limb(
          [
            [side * 14, 8 - leg * 9, 20],
            [side * 34, along, 30 + Math.max(0, swing) * 4],
            [side * 42, along - 3, 2 + Math.max(0, swing) * 4],
          ],
          [4.4, 4, 1.4],
          joints,
          -6,
        );
      }
      const out = strike * 8;
      const claw = [side * 34, 36 + out, 26 + Math.sin(phase + side) * 1.5] as const;
      model.limb([[side * 16, 14, 20], [side * 36, 16, 24], claw], [5.4, 5, 5], joints, 2);
      model.ball(claw, [11, 12, 9], shell, 5).shine([-4, 0, 3], 3, 1.8);
      // The two fingers bow out to 9 from the middle of the claw and close to 2, which leaves
      // their tips 4 apart.
      for (const aside of [-1, 1]) {
        model.limb(
          [
            [claw[0] + aside * 6, claw[1] + 6, claw[2] + 2],
            [claw[0] + aside * 9, claw[1] + 14, claw[2] + 6],
            [claw[0] + aside * 2, claw[1] + 23, claw[2] + 7],
          ],
          [5, 4.4, 1],
          shell,
          6,
        );
      }
    }
    // In an attack, the tail strikes over the head.
    const back = strike < 0 ? -strike * 16 : 0;
    // At most one of `back` and `over` is above zero. A strike of -1 draws the tail back by 16,
    // while a strike of 1 takes its end from 2 to 44 forward and from 90 down to 60.
    const over = Math.max(0, strike);
    const sway = Math.sin(phase) * 2.5;
    const tail: [number, number, number][] = [
      [0, -22, 22],
      [sway * 0.3, -42 - back, 40],
      [sway * 0.6, -42 - back + over * 14, 68 + back * 0.4],
      [sway, -22 - back + over * 34, 90 + back * 0.4 - over * 12],
      [sway, 2 - back + over * 42, 90 - over * 30],
    ];
    for (const [index, joint] of tail.entries()) {
      // The first joint has none before it and serves only as a starting point.
      if (index === 0) continue;
      const before = tail[index - 1]!;
      // Two balls fill each section, and they shrink along the tail: the first has size 10 and the
      // last 6.15.
      for (const share of [0.4, 0.95]) {
        const at = joint.map((value, axis) => before[axis]! + (value - before[axis]!) * share) as [
          number,
          number,
          number,
        ];
        const size = 11.5 - index * 1.1 - share;
        // The last two sections arch over the head, so they get 16 and not -2.
        model.ball(at, [size, size, size], shell, index > 2 ? 16 : -2);
      }
    }
    // Index 4 is the end of a list of five, so adding or removing a joint means changing it.
    const end = tail[4]!;
    model.limb(
      [end, [end[0], end[1] + 14, end[2] - 3], [end[0], end[1] + 17, end[2] - 20]],
      [9, 7, 0.8],
      sting,
      24,
    );
    model.ball([0, -14, 20], [20, 17, 12], shell);
    model.ball([0, 1, 22], [22, 16, 14], shell, 1).shine([-9, 0, 6], 6, 2.4);
    const head = model.ball([0, 15, 23], [20, 14, 15], shell, 3);
    head.eyes({ at: [9, 11, 5], size: 6.8, colour: '#9a2ad0', lid: '#7a2030' });
    head.mouth([0, 14, -6], 10, { fangs: 2 });
  },
};
