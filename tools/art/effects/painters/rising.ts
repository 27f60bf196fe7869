import type { Context } from '../../common/canvas';
import { fade, mix } from '../../common/colours';
import { oval, trace } from '../../common/shapes';
import { seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { easeOut, glow, onGround, polar, ring, spark, swell } from '../light';
import { writeWord } from '../writeWord';

const GROUND = { x: 0, y: 0 };

/** Leaves and small crosses of light that rise from a ring on the ground. */
export function healing(colour: string): EffectPainter {
  return (context, progress) => {
    const random = seededRandom(8);
    const strength = swell(progress, 0.2, 0.45);
    onGround(context, () => {
      glow(context, GROUND, 66, colour, strength * 0.8);
      ring(context, 20 + 44 * progress, 4, mix(colour, '#ffffff', 0.6), strength);
    });
    for (let index = 0; index < 16; index++) {
      const x = (random() - 0.5) * 96;
      const rise = random() * 0.5 + progress * 0.9;
      const size = 4 + random() * 7;
      const place = { x, y: -rise * 140 };
      const alpha = strength * Math.max(0, 1 - rise * 0.6);
      const tone = fade(mix(colour, '#ffffff', index % 3 ? 0.35 : 0.85), alpha);
      if (index % 2) paintCross(context, place.x, place.y, size, tone);
      else oval(context, place, size * 0.45, size, tone, 0.6);
      glow(context, place, size * 2, colour, alpha * 0.5);
    }
  };
}

function paintCross(context: Context, x: number, y: number, size: number, tone: string): void {
  context.fillStyle = tone;
  context.fillRect(x - size * 0.3, y - size, size * 0.6, size * 2);
  context.fillRect(x - size, y - size * 0.3, size * 2, size * 0.6);
}

const CHEST = { x: 0, y: -66 };
const RAYS = 16;

/** Light behind a unit's chest that becomes a pillar and spreads over the ground. */
export function pillar(colour: string): EffectPainter {
  const light = risingLight(colour);
  return (context, progress) => {
    light(context, progress);
    const pale = mix(colour, '#ffffff', 0.6);
    const reach = easeOut(progress * 1.3);
    onGround(context, () => {
      glow(context, GROUND, 60 + 130 * reach, colour, 1 - progress);
      ring(context, 30 + 140 * reach, 14 * (1 - progress), pale, 1 - progress);
    });
    const burst = Math.max(0, 1 - progress * 1.5);
    const random = seededRandom(21);
    glow(context, CHEST, 70 + 90 * reach, colour, burst);
    for (let ray = 0; ray < RAYS; ray++) {
      const angle = ((ray + random() * 0.5) / RAYS) * Math.PI * 2;
      paintRay(context, angle, (110 + random() * 90) * easeOut(progress * 3), fade(pale, burst));
    }
  };
}

function paintRay(context: Context, angle: number, length: number, tone: string): void {
  const tip = polar(angle, length);
  const side = polar(angle + Math.PI / 2, 8);
  context.fillStyle = tone;
  trace(context, [
    { x: CHEST.x + side.x, y: CHEST.y + side.y },
    { x: CHEST.x + tip.x, y: CHEST.y + tip.y },
    { x: CHEST.x - side.x, y: CHEST.y - side.y },
  ]);
  context.fill();
}

/** Vertical position above a hero's name and title, in pixels relative to the hero's head */
const OVER_NAMES = -130;

/** A word above the head of the unit at which the effect is placed. */
export function acclaim(colour: string, word: string): EffectPainter {
  return (context, progress) => {
    const strength = swell(progress, 0.12, 0.2);
    const y = OVER_NAMES - 10 * easeOut(progress);
    glow(context, { x: 0, y }, 130, colour, strength * 0.8);
    writeWord(context, word, y, 96 * (1 + 0.5 * (1 - easeOut(progress * 4))), colour, strength);
  };
}

/** A word that rises on a pillar of light. The anchor of the effect is the word's centre. */
export function ascent(colour: string, word: string): EffectPainter {
  const light = risingLight(colour);
  return (context, progress) => {
    context.save();
    context.translate(0, 190);
    context.scale(2, 1.4);
    light(context, progress);
    context.restore();
    const rise = easeOut(progress * 1.6);
    const size = 74 * (1 + 0.5 * (1 - rise));
    writeWord(context, word, 60 * (1 - rise), size, colour, swell(progress, 0.2, 0.2));
  };
}

function risingLight(colour: string): EffectPainter {
  return (context, progress) => {
    const random = seededRandom(6);
    const strength = swell(progress, 0.15, 0.3);
    paintBeam(context, colour, strength);
    for (let index = 0; index < 3; index++) {
      const rise = (progress * 1.4 + index / 3) % 1;
      context.save();
      context.translate(0, -rise * 230);
      context.scale(1, 0.34);
      ring(context, 60 + rise * 46, 7, mix(colour, '#ffffff', 0.5), (1 - rise) * strength * 0.9);
      context.restore();
    }
    for (let index = 0; index < 16; index++) {
      const rise = (random() + progress) % 1;
      const place = { x: (random() - 0.5) * 150, y: -rise * 270 };
      spark(context, place, 4 + random() * 9, colour, (1 - rise) * strength);
    }
    onGround(context, () => glow(context, GROUND, 110, colour, strength * 0.8));
  };
}

function paintBeam(context: Context, colour: string, strength: number): void {
  const light = context.createLinearGradient(0, 0, 0, -300);
  light.addColorStop(0, fade(mix(colour, '#ffffff', 0.7), 0.15 * strength));
  light.addColorStop(0.5, fade(colour, 0.1 * strength));
  light.addColorStop(1, fade(colour, 0));
  context.fillStyle = light;
  for (let width = 78; width > 4; width -= 8) {
    context.beginPath();
    context.moveTo(-width, 0);
    context.lineTo(-width * 0.8, -300);
    context.lineTo(width * 0.8, -300);
    context.lineTo(width, 0);
    context.quadraticCurveTo(0, width * 0.6, -width, 0);
    context.fill();
  }
}
