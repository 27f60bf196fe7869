import type { Context } from '../../common/canvas';
import { fade } from '../../common/colours';
import { blend, type Place, strokeLine, trace } from '../../common/shapes';
import { type Random, seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { glow, onGround, spark } from '../light';

const GROUND = { x: 0, y: -4 };

/** Lightning strikes the ground, each moment on another way. */
export const lightning: EffectPainter = (context, progress) => {
  const random = seededRandom(5 + Math.floor(progress * 6));
  const strength = progress < 0.1 ? 0.7 : 1 - Math.max(0, progress - 0.35) / 0.65;
  const trunk = zigzag(random, { x: (random() - 0.5) * 50, y: -272 }, GROUND, 9, 44);
  for (const [width, colour, alpha] of [
    [22, '#5a4bff', 0.16],
    [13, '#7f8cff', 0.35],
    [6, '#c9d6ff', 0.8],
    [2.6, '#ffffff', 1],
  ] as const) {
    paintBolt(context, trunk, width, colour, alpha * strength);
  }
  for (const fork of [3, 5, 7]) {
    const from = trunk[fork]!;
    const to = { x: from.x + (random() - 0.5) * 120, y: from.y + 50 + random() * 30 };
    const branch = zigzag(random, from, to, 4, 20);
    paintBolt(context, branch, 5, '#8f9bff', 0.4 * strength);
    paintBolt(context, branch, 1.6, '#ffffff', 0.9 * strength);
  }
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
