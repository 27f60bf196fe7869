import { fade } from '../../common/colours';
import { seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { easeOut, solid } from '../light';

const SHREDS = 34;
/** Shades of grey, which the game colours by the kind of unit. */
const SHADES = ['#7c7c7c', '#a4a4a4', '#cfcfcf', '#f4f4f4', '#ffffff'];

/** The death of a unit: its shape rises and is torn to shreds. */
export const departingSoul: EffectPainter = (context, progress) => {
  const random = seededRandom(17);
  solid(context, () => {
    for (let shred = 0; shred < SHREDS; shred++) {
      const start = random() * 0.3;
      const age = Math.max(0, progress - start) / (1 - start);
      const side = random() * 2 - 1;
      const height = random();
      const x = side * (26 + 34 * age) + Math.sin(age * 6 + shred) * 12 * age;
      const y = -8 - height * 52 - easeOut(age) * (30 + 95 * random());
      const radius = (8 + random() * 13) * (1 - age) ** 0.7;
      context.save();
      context.translate(x, y);
      context.rotate(side * 0.5 + Math.sin(age * 5 + shred) * 0.5 * age);
      context.scale(1 - 0.55 * age, 1 + 0.9 * age);
      context.fillStyle = fade(SHADES[shred % SHADES.length]!, 0.85 * (1 - age ** 2));
      context.beginPath();
      // Each shred is ragged and has a tail
      context.moveTo(0, -radius);
      context.quadraticCurveTo(radius * 1.2, -radius * 0.8, radius * 0.8, radius * 0.2);
      context.quadraticCurveTo(radius * 0.2, radius * 0.7, side * radius * 0.6, radius * 1.9);
      context.quadraticCurveTo(-radius * 0.5, radius * 0.8, -radius, radius * 0.1);
      context.quadraticCurveTo(-radius * 1.1, -radius * 0.9, 0, -radius);
      context.fill();
      context.restore();
    }
  });
};
