import type { Context } from '../../common/canvas';
import { fade } from '../../common/colours';
import { blend, type Place, strokeLine, trace } from '../../common/shapes';
import { type Random, seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { glow, onGround, solid, spark } from '../light';

const GROUND = { x: 0, y: -4 };

/** Layers from the outside in: width, colour and opacity. The dark edge makes lightning visible on bright ground. */
const LAYERS = [
  [30, '#1c0b52', 0.55],
  [21, '#3a22b8', 0.9],
  [13, '#74b8ff', 1],
  [6, '#ffffff', 1],
] as const;

/** Lightning that strikes the ground from a height, on a different path in each picture. */
export const lightning =
  (height: number, girth: number): EffectPainter =>
  (context, progress) => {
    const random = seededRandom(5 + Math.floor(progress * 6));
    const strength = progress < 0.1 ? 0.7 : 1 - Math.max(0, progress - 0.35) / 0.65;
    const trunk = zigzag(
      random,
      { x: (random() - 0.5) * 50, y: -height },
      GROUND,
      Math.round(height / 30),
      44,
    );
    const branches = [3, 5, 7].map((fork) => {
      const from = trunk[fork]!;
      const to = { x: from.x + (random() - 0.5) * 120, y: from.y + 50 + random() * 30 };
      return zigzag(random, from, to, 4, 20);
    });
    const thickness = girth * (0.45 + 0.55 * strength);
    solid(context, () => {
      for (const [width, colour, alpha] of LAYERS) {
        paintBolt(context, trunk, width * thickness, colour, alpha * strength);
        for (const branch of branches) {
          paintBolt(context, branch, 0.4 * width * thickness, colour, alpha * strength);
        }
      }
    });
    onGround(context, () => glow(context, GROUND, 72, '#7f7bff', strength));
    spark(context, GROUND, 34 * strength, '#aab4ff', strength);
  };

function zigzag(random: Random, from: Place, to: Place, steps: number, width: number): Place[] {
  return Array.from({ length: steps + 1 }, (_, step) => {
    const share = step / steps;
    const isEnd = step === 0 || step === steps;
    const aside = isEnd ? 0 : (random() - 0.5) * width;
    return { x: blend(from.x, to.x, share) + aside, y: blend(from.y, to.y, share) };
  });
}

function paintBolt(
  context: Context,
  points: Place[],
  width: number,
  colour: string,
  strength: number,
): void {
  trace(context, points, false);
  strokeLine(context, fade(colour, strength), width);
}
