import type { Context } from '../../common/canvas';
import { fade, mix } from '../../common/colours';
import { trace } from '../../common/shapes';
import { between, seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { easeOut, glow, onGround, polar, ring, spark } from '../light';

const GROUND = { x: 0, y: 0 };
const UP = -Math.PI / 2;
const SPLINTERS = 13;
const SPARKS = 22;

/** A heavy attack that hits the ground: a column of light, expanding rings and splinters. */
export function burst(colour: string): EffectPainter {
  const pale = mix(colour, '#ffffff', 0.6);
  return (context, progress) => {
    // Soft light can be painted smaller and enlarged without a visible difference.
    context.scale(0.8, 0.8);
    const random = seededRandom(41);
    const left = 1 - progress;
    const reach = easeOut(progress * 1.5);
    onGround(context, () => {
      glow(context, GROUND, 50 + 50 * reach, colour, left);
      ring(context, 24 + 74 * reach, 11 * left, pale, left);
      ring(context, 10 + 56 * easeOut(progress * 1.2 - 0.2), 6 * left, colour, left);
    });
    paintColumn(context, colour, 30 * left ** 1.5, 190 * easeOut(progress * 5), left);
    for (let index = 0; index < SPLINTERS; index++) {
      const angle = UP + (index / (SPLINTERS - 1) - 0.5) * 2.7;
      const far = (70 + 60 * random()) * easeOut(progress * 2.2);
      paintSplinter(context, angle, far * (0.2 + 0.75 * progress), far, fade(pale, left));
    }
    for (let index = 0; index < SPARKS; index++) {
      const { x, y } = polar(between(random, UP - 1.3, UP + 1.3), (50 + 90 * random()) * reach);
      const fall = 60 * progress ** 2;
      spark(context, { x, y: y + fall }, 4 + random() * 7, colour, left, random());
    }
  };
}

function paintColumn(
  context: Context,
  colour: string,
  width: number,
  height: number,
  strength: number,
): void {
  for (const [share, tone, alpha] of [
    [1.5, colour, 0.35],
    [1, mix(colour, '#ffffff', 0.4), 0.6],
    [0.45, '#ffffff', 0.95],
  ] as const) {
    const light = context.createLinearGradient(0, 0, 0, -height);
    light.addColorStop(0, fade(tone, alpha * strength));
    light.addColorStop(0.5, fade(tone, alpha * strength * 0.8));
    light.addColorStop(1, fade(tone, 0));
    context.fillStyle = light;
    context.beginPath();
    context.ellipse(0, 0, width * share, width * share * 0.4, 0, 0, Math.PI);
    context.lineTo(-width * share * 0.55, -height);
    context.lineTo(width * share * 0.55, -height);
    context.fill();
  }
}

function paintSplinter(
  context: Context,
  angle: number,
  near: number,
  far: number,
  tone: string,
): void {
  const middle = (near + far) / 2;
  context.fillStyle = tone;
  trace(context, [
    polar(angle, near),
    polar(angle - 0.05, middle),
    polar(angle, far),
    polar(angle + 0.05, middle),
  ]);
  context.fill();
}
