import { fade, mix } from '../../common/colours';
import type { EffectPainter } from '../effect';
import { easeOut, glow, spark, swell } from '../light';
import { paintSword } from './sword';

/** Half the length of the diagonal cut between the curtain's upper and lower half, in pixels on the longest phones */
const HALF = 385;

/** A sword that flies along the diagonal cut before the curtain between two maps opens, with light behind it */
export const cutThrough: EffectPainter = (context, progress) => {
  const colour = '#8fdcff';
  const head = -HALF + 2 * HALF * easeOut(progress * 1.7);
  const strength = swell(progress, 0.1, 0.3);
  for (const [width, tone, alpha] of [
    [44, colour, 0.25],
    [16, mix(colour, '#ffffff', 0.5), 0.7],
    [5, '#ffffff', 1],
  ] as const) {
    const light = context.createLinearGradient(-HALF, 0, head, 0);
    light.addColorStop(0, fade(tone, alpha * strength * Math.min(1, progress * 1.5)));
    light.addColorStop(1, fade(tone, alpha * strength));
    context.fillStyle = light;
    context.beginPath();
    context.moveTo(-HALF, 0);
    context.quadraticCurveTo((head - HALF) / 2, -width, head, 0);
    context.quadraticCurveTo((head - HALF) / 2, width, -HALF, 0);
    context.fill();
  }
  if (progress < 0.6) {
    context.save();
    context.translate(head - 70, 0);
    paintSword(context, colour);
    context.restore();
    glow(context, { x: head, y: 0 }, 46, colour, 1);
  }
  spark(context, { x: 0, y: 0 }, 95 * swell(progress, 0.6, 0.35), colour, strength);
};
