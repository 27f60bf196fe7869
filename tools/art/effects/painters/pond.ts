import { fade } from '../../common/colours';
import { oval } from '../../common/shapes';
import { seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { solid, spark } from '../light';

const WIDTH = 250;
const HEIGHT = 100;
const PETALS = ['#ffc2d8', '#ff9fc0', '#ffe3ec'];

/** Reflections on water, and falling petals. */
export const livelyPond: EffectPainter = (context, progress) => {
  const random = seededRandom(23);
  for (let glint = 0; glint < 9; glint++) {
    const place = { x: (random() - 0.5) * WIDTH, y: (random() - 0.5) * HEIGHT };
    const strength = Math.sin(((progress + random()) % 1) * Math.PI * 2);
    spark(context, place, 5 + random() * 6, '#dff8ff', strength);
  }
  solid(context, () => {
    for (let petal = 0; petal < 7; petal++) {
      const fall = (progress + random()) % 1;
      const x = (random() - 0.5) * WIDTH + Math.sin(fall * 7 + petal) * 16 + fall * 24;
      const y = (random() - 0.5) * HEIGHT - (1 - fall) * 90;
      const colour = fade(PETALS[petal % PETALS.length]!, Math.min(1, fall * 6, (1 - fall) * 5));
      oval(context, { x, y }, 5, 2.8, colour, fall * 9 + petal);
    }
  });
};
