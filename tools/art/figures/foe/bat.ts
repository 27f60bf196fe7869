/*
 * Builds a hovering bat whose parts hang from one height, so wings, ears, feet and body rise and
 * fall together. The wing beat is worked out first because that height depends on it. The face is
 * painted on the body, which therefore has to exist before its details.
 */
import type { Kind } from './Foe';
import type { Shades } from './Model';

const fur: Shades = ['#c88af0', '#6a2a90', '#2a0c48'];
const wing: Shades = ['#fff08a', '#ff9a2a', '#d8381a'];
const finger: Shades = ['#b070d8', '#5a2080', '#240a40'];

/** A bat with glowing wings. */
export const bat: Kind = {
  colour: '#b0403a',
  height: 100,
  head: { x: 0, y: -64, radius: 27 },
  reach: [0, 34, 50],
  build(model) {
    const { phase, stride, strike } = model.pose;
    // An attack holds the wings up, then down. Otherwise they flap, at double speed while stride
    // is zero.
    const beat = strike < 0 ? 1 : strike > 0 ? -0.8 : Math.sin(phase * (stride ? 1 : 2));
    // The body moves against the wings: it is at 40 when beat is 1 and at 48 when beat is -1.
    const up = 44 - beat * 4 + Math.max(0, strike) * -10;
    for (const side of [-1, 1]) {
      // Height grows with distance from the body, so the wing tilts as it beats: at beat 1 the tip
      // gains about 28 and the shoulder about 5.
      const at = (wide: number, high: number, back = 0) =>
        [side * wide, -6 - back, up + 18 + high + (beat * wide) / 2.6] as const;
      const [shoulder, elbow, tip] = [at(14, 2), at(36, 20), at(74, 6, 6)];
      model.plate(
        [
          shoulder,
          elbow,
          tip,
          at(62, -10, 6),
          at(56, -24, 5),
          at(44, -14, 4),
          at(34, -28, 3),
          at(25, -14, 2),
          at(14, -20),
        ],
        wing,
        { near: -6 },
      );
      model.limb([shoulder, elbow, tip], [4, 3.4, 1.4], finger, -5);
      // These ends repeat two points of the wing's outline and must change with it, or the fingers
      // miss its corners.
      for (const end of [at(56, -24, 5), at(34, -28, 3)])
        model.limb([elbow, end], [2, 0.8], finger, -5);
      model.limb(
        [
          [side * 8, 4, up],
          [side * 9, 8 + strike * 8, up - 10],
        ],
        [4, 3],
        finger,
        2,
      );
      model.plate(
        [
          [side * 5, 0, up + 36],
          [side * 20, -2, up + 66],
          [side * 24, 0, up + 26],
        ],
        fur,
        { near: 2 },
      );
      model.plate(
        [
          [side * 10, 3, up + 36],
          [side * 19, 1, up + 57],
          [side * 20, 3, up + 30],
        ],
        ['#ffd0a0', '#ff9a8a', '#b04a60'],
        { near: 3, line: 0 },
      );
    }
    const body = model.ball([0, 0, up + 20], [26, 23, 25], fur, 3);
    body.eyes({ at: [11, 19, 6], size: 8, colour: '#e08a10', lid: '#4a1a70' });
    body.patch([0, 20, -15], 12, 8, '#ffb07a');
    body.patch([0, 24, 1], 3, 2.2, '#3a0c28');
    body.mouth([0, 23, -6], 11, { fangs: 2 });
    if (strike > 0) model.light([0, 30, up + 14], 34, '#ff9a2a', 0.7 * strike);
  },
};
