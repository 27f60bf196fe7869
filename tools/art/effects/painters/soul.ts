import { fade } from '../../common/colours';
import { oval } from '../../common/shapes';
import { seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { easeOut, glow, solid, spark, swell } from '../light';

const SMOKE = '#5b6478';

/** Somebody falls: smoke puffs away over the ground, and lights rise from it. */
export function departingSoul(colour: string): EffectPainter {
  return (context, progress) => {
    const random = seededRandom(17);
    const spread = easeOut(progress);
    solid(context, () => {
      for (let puff = 0; puff < 13; puff++) {
        const side = random() * 2 - 1;
        const place = {
          x: side * (18 + 52 * spread),
          y: -8 - random() * 26 - spread * (1 - Math.abs(side)) * 30,
        };
        const radius = (13 + random() * 13) * (0.6 + 0.7 * spread);
        const strength = (1 - progress) * (0.35 + random() * 0.3);
        oval(context, place, radius, radius * 0.72, fade(SMOKE, strength));
      }
    });
    glow(context, { x: 0, y: -14 }, 58, colour, (1 - progress) * 0.7);
    for (let light = 0; light < 9; light++) {
      const rise = Math.min(1, progress * (0.7 + random() * 0.6));
      const sway = Math.sin(rise * 5 + light) * 9;
      const place = { x: (random() - 0.5) * 74 + sway, y: -12 - rise * 120 };
      const size = 5 + random() * 6;
      const strength = swell(progress, 0.15, 0.5);
      glow(context, place, size * 2.4, colour, strength);
      spark(context, place, size, colour, strength);
    }
  };
}
