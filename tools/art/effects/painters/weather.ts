import { fade } from '../../common/colours';
import { oval, strokeLine } from '../../common/shapes';
import { seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { solid, spark } from '../light';

const WIDTH = 380;
const HEIGHT = 230;

/** Particles in the air of a region. */
interface Drift {
  count: number;
  colours: readonly string[];
  /** Distance that each particle moves in one loop of the effect. */
  way: readonly [across: number, down: number];
  size: number;
  /** Shape of a particle: a spark, a round flake, or a streak in its direction. */
  shape: 'spark' | 'flake' | 'streak';
  /** Distance by which particles sway from side to side. */
  sway?: number;
}

export const drifting =
  ({ count, colours, way: [across, down], size, shape, sway = 0 }: Drift): EffectPainter =>
  (context, progress) => {
    const random = seededRandom(41);
    for (let flake = 0; flake < count; flake++) {
      const gone = (progress + random()) % 1;
      const grown = size * (0.6 + random() * 0.8);
      const place = {
        x: (random() - 0.5) * WIDTH + (gone - 0.5) * across + Math.sin(gone * 6.28 + flake) * sway,
        y: (random() - 0.5) * HEIGHT + (gone - 0.5) * down,
      };
      const colour = colours[flake % colours.length]!;
      const strength = Math.min(1, gone * 5, (1 - gone) * 5);
      if (shape === 'spark') spark(context, place, grown, colour, strength);
      else if (shape === 'flake') {
        solid(context, () => oval(context, place, grown, grown * 0.8, fade(colour, strength)));
      } else {
        const length = Math.hypot(across, down);
        context.beginPath();
        context.moveTo(place.x, place.y);
        context.lineTo(
          place.x + (across / length) * grown * 9,
          place.y + (down / length) * grown * 9,
        );
        strokeLine(context, fade(colour, strength * 0.7), grown * 0.5);
      }
    }
  };
