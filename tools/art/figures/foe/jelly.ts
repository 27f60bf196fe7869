/*
 * Places the jellyfish's arms, frill, bell and face from one pose. The height `up` carries the
 * pulse into the arms, frill, bell and light alike, so they bob together, while `stride` and
 * `strike` swing the arms back or forward on top of that.
 */
import type { Kind } from './Foe';
import type { Shades } from './Model';

const bell: Shades = ['#e8fbff', '#6ac8f8', '#3a5ad0'];
const frill: Shades = ['#fff0ff', '#f89ae0', '#a04ac0'];

/** A jellyfish that floats in the clouds. */
export const jelly: Kind = {
  colour: '#4a8ae0',
  height: 112,
  head: { x: 0, y: -74, radius: 30 },
  reach: [0, 32, 44],
  build(model) {
    const { phase, stride, strike } = model.pose;
    const pulse = Math.sin(phase);
    // Height and width pulse in opposite senses: a sine of 1 gives 56 and 32, a sine of -1 gives
    // 48 and 36, before `strike` adds up to 3 to the width.
    const up = 52 + pulse * 4;
    const wide = 34 - pulse * 2 + strike * 3;
    for (let arm = 0; arm < 7; arm++) {
      const angle = (arm / 7) * 2 * Math.PI + 0.3;
      const [side, forward] = [Math.sin(angle) * 22, Math.cos(angle) * 16];
      // The swing grows with `share`, so an arm is steady at the bell and loosest at its tip, and
      // adding `arm` keeps neighbours out of time.
      const wave = (share: number) => Math.sin(phase - share * 3 + arm) * 6 * share;
      const throwAhead = Math.max(0, strike) * 40;
      // The double minus pulls the arms back in the wind-up: a strike of -1 gives -10 here, while
      // a strike of 1 leaves this at zero and throws the tips 40 forward.
      const trail = -stride * 14 - Math.min(0, strike) * -10;
      model.limb(
        [
          [side, forward, up + 2],
          [side * 1.05 + wave(0.5), forward + (trail + throwAhead) * 0.4, up - 16],
          [
            side * 0.9 - wave(0.8),
            forward + (trail + throwAhead) * 0.8,
            up - 32 + throwAhead * 0.2,
          ],
          [side * 1.1 + wave(1), forward + trail + throwAhead, up - 46 + throwAhead * 0.5],
        ],
        [4.5, 4, 3, 1.4],
        arm % 2 ? frill : bell,
        -24,
      );
    }
    model.turned(
      [0, 0, up - 5],
      [
        [wide - 3, 0],
        [wide + 3, 5],
        [wide - 2, 10],
      ],
      frill,
      { ragged: 6 },
    );
    const body = model.turned(
      [0, 0, up],
      [
        [wide, 0],
        [wide + 1, 12],
        [wide * 0.85, 30],
        [wide * 0.45, 41],
        [wide * 0.15, 43],
      ],
      bell,
      { near: 1 },
    );
    body.shine([-15, 0, 10], 8, 4.4, 0.85);
    body.patch([-20, 28, -10], 4.4, 3, '#ff9ad8');
    body.patch([20, 28, -10], 4.4, 3, '#ff9ad8');
    body.eyes({ at: [12, 28, -3], size: 7.8, colour: '#3a2ac0', lid: '#4aa0e0' });
    body.mouth([0, 32, -13], 8, { fangs: 1 });
    model.light([0, 4, up + 18], 48, '#7adcff', 0.22 + 0.3 * Math.max(0, strike));
  },
};
