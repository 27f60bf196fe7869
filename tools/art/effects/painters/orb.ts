import { seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { glow, polar, spark } from '../light';

const TURN = Math.PI * 2;
const CENTRE = { x: 0, y: 0 };

/** A ball of light with circling sparks. */
export function orb(colour: string, size: number): EffectPainter {
  return (context, progress) => {
    const random = seededRandom(2);
    const breath = 1 + 0.08 * Math.sin(progress * TURN);
    glow(context, CENTRE, size * 2 * breath, colour, 0.9);
    glow(context, CENTRE, size * breath, colour, 1);
    for (let index = 0; index < 5; index++) {
      const place = polar((index / 5 + progress) * TURN, size * (0.9 + random() * 0.6));
      spark(context, place, size * (0.3 + random() * 0.3), colour, 0.9);
    }
  };
}
