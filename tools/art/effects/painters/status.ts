import type { Canvas } from '@napi-rs/canvas';
import { type Context, silhouette } from '../../common/canvas';
import { fade, INK, mix } from '../../common/colours';
import { outline } from '../../common/finish';
import { plainIcon } from '../../common/icons';
import { disc, type Place, trace } from '../../common/shapes';
import { between, type Random, seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { FLATNESS, glow, onGround, polar, ring, solid, swell } from '../light';

const TURN = Math.PI * 2;

/**
 * Returns a random horizontal position left or right of the head's centre, on alternate sides, so that the face stays
 * visible.
 */
const aside = (index: number, random: Random): number =>
  (index % 2 ? 1 : -1) * between(random, 14, 44);

/** Stars that circle round the head. */
export const stunned: EffectPainter = (context, progress) => {
  const count = 4;
  context.translate(0, 16);
  onGround(context, () => ring(context, 36, 2.5, '#ffe27a', 0.45));
  const stars = Array.from({ length: count }, (_, star) =>
    polar(((star + progress) * TURN) / count, 36),
  );
  for (const { x, y } of stars.sort((a, b) => a.y - b.y)) {
    const size = 9.5 + y * 0.08;
    glow(context, { x, y: y * FLATNESS }, size * 1.7, '#ffd24a', 0.6);
    paintStar(context, { x, y: y * FLATNESS }, size);
  }
};

function paintStar(context: Context, { x, y }: Place, size: number): void {
  const points = Array.from({ length: 10 }, (_, corner) => {
    const tip = polar((corner * TURN) / 10 - TURN / 4, corner % 2 ? size * 0.5 : size);
    return { x: x + tip.x, y: y + tip.y };
  });
  solid(context, () => {
    trace(context, points);
    context.lineJoin = 'round';
    context.strokeStyle = '#8a4a10';
    context.lineWidth = 3;
    context.stroke();
    context.fillStyle = '#ffe04a';
    context.fill();
  });
}

/** Hearts that rise from a charmed unit. */
export const charmed: EffectPainter = (context, progress) => {
  const random = seededRandom(21);
  for (let index = 0; index < 6; index++) {
    const rise = (index / 6 + progress) % 1;
    const place = {
      x: aside(index, random) + Math.sin(rise * TURN + index) * 5,
      y: 64 - rise * 70,
    };
    const size = (7 + random() * 5) * (0.6 + 0.5 * rise);
    const strength = swell(rise, 0.2, 0.35);
    glow(context, place, size * 2, '#ff6ab8', strength * 0.6);
    paintHeart(context, place, size, strength);
  }
};

function paintHeart(context: Context, { x, y }: Place, size: number, strength: number): void {
  solid(context, () => {
    context.globalAlpha = strength;
    context.translate(x, y);
    context.scale(size / 10, size / 10);
    context.beginPath();
    context.moveTo(0, 9);
    context.bezierCurveTo(-16, -3, -8, -14, 0, -5);
    context.bezierCurveTo(8, -14, 16, -3, 0, 9);
    context.strokeStyle = '#7a1048';
    context.lineWidth = 3;
    context.stroke();
    context.fillStyle = '#ff5aa8';
    context.fill();
  });
}

/** Drops of blood from a wound. */
export const bleeding: EffectPainter = (context, progress) => {
  const random = seededRandom(14);
  glow(context, { x: 0, y: 26 }, 24, '#e0203a', 0.45);
  for (let index = 0; index < 8; index++) {
    const fall = (index / 8 + progress) % 1;
    const place = { x: (random() - 0.5) * 46, y: 12 + fall ** 1.6 * 52 };
    paintDrop(context, place, 3.5 + random() * 3, '#e0182f', swell(fall, 0.15, 0.25));
  }
};

function paintDrop(
  context: Context,
  { x, y }: Place,
  size: number,
  colour: string,
  strength: number,
): void {
  solid(context, () => {
    context.globalAlpha = strength;
    context.beginPath();
    context.moveTo(x, y - size * 1.9);
    context.quadraticCurveTo(x + size * 1.5, y + size * 0.9, x, y + size);
    context.quadraticCurveTo(x - size * 1.5, y + size * 0.9, x, y - size * 1.9);
    context.strokeStyle = mix(colour, INK, 0.7);
    context.lineWidth = 2.6;
    context.stroke();
    context.fillStyle = colour;
    context.fill();
    disc(context, { x: x - size * 0.25, y: y + size * 0.1 }, size * 0.22, fade('#ffffff', 0.8));
  });
}

/** Green bubbles that rise from a poisoned unit. */
export const poisoned: EffectPainter = (context, progress) => {
  const random = seededRandom(33);
  glow(context, { x: 0, y: 0 }, 44, '#7fe03a', 0.38);
  for (let index = 0; index < 9; index++) {
    const rise = (index / 9 + progress) % 1;
    const size = (4 + random() * 6) * (0.5 + rise * 0.7);
    const place = { x: aside(index, random), y: 50 - rise * 92 };
    paintBubble(context, place, size, swell(rise, 0.15, 0.2));
  }
};

function paintBubble(context: Context, place: Place, size: number, strength: number): void {
  solid(context, () => {
    context.globalAlpha = strength;
    disc(context, place, size, fade('#8fe83a', 0.55));
    context.strokeStyle = '#2f6a10';
    context.lineWidth = 2;
    context.stroke();
    disc(context, { x: place.x - size * 0.3, y: place.y - size * 0.35 }, size * 0.28, '#f4ffd8');
  });
}

const DISARMED = await sign('drop-weapon', '#ffd0b0');
const ARMOUR_BROKEN = await sign('cracked-shield', '#9fd8ff');
const BLINDED = await sign('sight-disabled', '#d8b0ff');

/** An icon beside the head, clear of the name above, that shows the kind of buff. */
function hovering(picture: Canvas, colour: string): EffectPainter {
  const size = 38;
  return (context, progress) => {
    const place = { x: 46, y: 20 + 3 * Math.sin(progress * TURN) };
    glow(context, place, size * 0.85, colour, 0.6 + 0.2 * Math.cos(progress * TURN));
    solid(context, () => {
      context.drawImage(picture, place.x - size / 2, place.y - size / 2, size, size);
    });
  };
}

export const disarmed = hovering(DISARMED, '#ff7a4a');
export const armourBroken = hovering(ARMOUR_BROKEN, '#4aa4ff');
export const blinded = hovering(BLINDED, '#8a4ae0');

async function sign(icon: string, colour: string): Promise<Canvas> {
  return outline(silhouette(await plainIcon(icon, 96), colour), 4);
}
