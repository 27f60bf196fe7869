import { fade, mix } from '../../common/colours';
import { seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { easeOut, glow, polar, ring, spark, swell } from '../light';

const CENTRE = { x: 0, y: 0 };

/** The hit of an attack: a star, rays and a ring. */
export function hitStar(colour: string, size = 1): EffectPainter {
  return (context, progress) => {
    const random = seededRandom(9);
    const left = 1 - progress ** 2;
    context.scale(size, size);
    glow(context, CENTRE, 30 + 46 * easeOut(progress), colour, left);
    context.strokeStyle = fade(mix(colour, '#ffffff', 0.5), left);
    context.lineCap = 'round';
    context.lineWidth = 5 * left + 0.6;
    for (let ray = 0; ray < 12; ray++) {
      const angle = (ray * Math.PI) / 6 + random() * 0.4;
      const near = (6 + 46 * easeOut(progress)) * (0.7 + random() * 0.5);
      const far = near + (34 - 26 * progress) * (0.6 + random() * 0.7);
      const from = polar(angle, near);
      const to = polar(angle, far);
      context.beginPath();
      context.moveTo(from.x, from.y);
      context.lineTo(to.x, to.y);
      context.stroke();
    }
    spark(context, CENTRE, 62 - 32 * progress, colour, left, 0.3);
    ring(context, 14 + 52 * easeOut(progress), 4 * left, mix(colour, '#ffffff', 0.6), left * 0.8);
  };
}

/** A short white flash with a star, as large as an item's slot. */
export function flash(colour: string): EffectPainter {
  return (context, progress) => {
    const strength = swell(progress, 0.25, 0.6);
    context.fillStyle = fade(mix(colour, '#ffffff', 0.7), strength * 0.55);
    context.beginPath();
    context.roundRect(-42, -42, 84, 84, 11);
    context.fill();
    glow(context, CENTRE, 50 + 22 * progress, colour, strength);
    spark(context, CENTRE, 40 + 40 * easeOut(progress), colour, strength, progress * 0.8);
  };
}

/** An object that dissolves into glittering dust. */
export function dissolve(colour: string): EffectPainter {
  return (context, progress) => {
    const random = seededRandom(31);
    glow(context, CENTRE, 52, colour, swell(progress, 0.15, 0.75) * 0.9);
    for (let grain = 0; grain < 34; grain++) {
      const from = { x: (random() - 0.5) * 70, y: (random() - 0.5) * 70 };
      const drift = easeOut(progress) * (14 + random() * 34);
      const place = { x: from.x * (1 + progress * 0.3), y: from.y - drift };
      const strength = swell(progress, 0.1 + random() * 0.2, 0.4);
      spark(context, place, (3 + random() * 8) * (1 - progress * 0.4), colour, strength, random());
    }
  };
}
