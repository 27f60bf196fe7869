import type { Context } from '../../common/canvas';
import { fade } from '../../common/colours';
import { trace } from '../../common/shapes';
import { seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { easeOut, glow, solid, spark, swell } from '../light';

interface Crystal {
  x: number;
  width: number;
  height: number;
}

/** Crystals, the outer ones first, because those in the middle are in front. */
const CRYSTALS: Crystal[] = growCrystals();

/** Crystals that break out of the ground. */
export const iceSpikes: EffectPainter = (context, progress) => {
  context.scale(0.68, 0.68);
  const grown = easeOut(progress * 2.4);
  const strength = swell(progress, 0.05, 0.3);
  glow(context, { x: 0, y: -10 }, 86, '#4fc4ff', strength * 0.55);
  for (const crystal of CRYSTALS) paintCrystal(context, crystal, grown, strength);
  const random = seededRandom(12);
  for (let index = 0; index < 12; index++) {
    const place = { x: (random() - 0.5) * 150, y: -random() * 120 * grown - 10 };
    spark(context, place, 3 + random() * 8, '#7fd8ff', strength * random());
  }
};

/** A block of ice around a frozen unit, with a moving reflection. */
export const frozen: EffectPainter = (context, progress) => {
  glow(context, { x: 0, y: -24 }, 62, '#4fc4ff', 0.35);
  context.save();
  context.scale(0.72, 0.62);
  for (const crystal of CRYSTALS) paintCrystal(context, crystal, 1, 0.72);
  context.restore();
  const random = seededRandom(5);
  for (let index = 0; index < 9; index++) {
    const time = (random() + progress) % 1;
    const place = { x: (random() - 0.5) * 74, y: -8 - random() * 62 };
    spark(context, place, 5 + random() * 7, '#bfeaff', Math.max(0, Math.sin(time * Math.PI * 2)));
  }
};

function growCrystals(): Crystal[] {
  const random = seededRandom(12);
  return Array.from({ length: 9 }, (_, index) => {
    const x = (index - 4) * 14 + (random() - 0.5) * 10;
    const height = (1 - Math.abs(x) / 95) * 125 * (0.65 + random() * 0.5);
    return { x, height, width: 9 + random() * 9 };
  }).sort((a, b) => Math.abs(b.x) - Math.abs(a.x));
}

/** Paints a crystal that is bright on the left and dark on the right, with a sharp edge. */
function paintCrystal(
  context: Context,
  { x, width, height }: Crystal,
  grown: number,
  strength: number,
): void {
  const top = -height * grown;
  const lean = x * 0.28;
  const facets = context.createLinearGradient(x - width, 0, x + width, 0);
  facets.addColorStop(0, fade('#f4fdff', 0.95 * strength));
  facets.addColorStop(0.48, fade('#9fe4ff', 0.9 * strength));
  facets.addColorStop(0.5, fade('#4aa4ea', 0.85 * strength));
  facets.addColorStop(1, fade('#2b62c4', 0.85 * strength));
  solid(context, () => {
    trace(context, [
      { x: x - width, y: 4 },
      { x: x - width * 0.7 + lean * 0.7, y: top * 0.72 },
      { x: x + lean, y: top },
      { x: x + width * 0.8 + lean * 0.7, y: top * 0.65 },
      { x: x + width, y: 4 },
      { x, y: 7 },
    ]);
    context.fillStyle = facets;
    context.fill();
    context.strokeStyle = fade('#ffffff', 0.8 * strength);
    context.lineWidth = 1.4;
    context.lineJoin = 'round';
    context.stroke();
  });
}
