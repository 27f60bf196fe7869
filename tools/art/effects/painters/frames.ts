import type { Context } from '../../common/canvas';
import { fade, mix } from '../../common/colours';
import { type Place, trace } from '../../common/shapes';
import { seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { easeOut, glow, polar, ring, spark, swell } from '../light';

const TURN = Math.PI * 2;
const CENTRE = { x: 0, y: 0 };

/** A closed path round an object. The function returns the point at a share of the path's length, from 0 to 1. */
type Round = (share: number) => Place;

export const circle =
  (radius: number): Round =>
  (share) =>
    polar(share * TURN - TURN / 4, radius);

/** Returns the path along a box with round corners, from the middle of its upper edge. */
function box(width: number, height: number, corner: number): Round {
  const straight = 2 * (width + height - 4 * corner);
  const length = straight + TURN * corner;
  const [right, bottom] = [width / 2 - corner, height / 2 - corner];
  const corners = [
    { x: right, y: -bottom },
    { x: right, y: bottom },
    { x: -right, y: bottom },
    { x: -right, y: -bottom },
  ];
  return (share) => {
    let way = (((share % 1) + 1) % 1) * length;
    for (let side = 0; side <= 4; side++) {
      const middle = corners[side % 4]!;
      const arm = side === 0 || side === 4 ? right : side % 2 ? 2 * bottom : 2 * right;
      const outwards = polar((side - 1) * (TURN / 4), corner);
      if (way <= arm) {
        const along = polar(side * (TURN / 4), way - arm);
        return { x: middle.x + outwards.x + along.x, y: middle.y + outwards.y + along.y };
      }
      way -= arm;
      const bend = (TURN / 4) * corner;
      if (way <= bend) {
        const turned = polar((side - 1) * (TURN / 4) + way / corner, corner);
        return { x: middle.x + turned.x, y: middle.y + turned.y };
      }
      way -= bend;
    }
    return { x: 0, y: -height / 2 };
  };
}

export const SLOT = box(84, 84, 11);
export const BUTTON = box(192, 58, 14);
export const POSTER = box(306, 70, 8);

/** Comets that run round a frame. Rarer objects have more of them and more sparks. */
export function runningLight(round: Round, colour: string, comets: number): EffectPainter {
  return (context, progress) => {
    const random = seededRandom(comets);
    paintRound(context, round, colour, 0.35 + 0.1 * Math.sin(progress * TURN));
    for (let comet = 0; comet < comets; comet++) {
      paintComet(context, round, (progress + comet) / comets, 0.75 / comets, colour);
    }
    for (let index = 0; index < comets * 2; index++) {
      const time = (random() + progress) % 1;
      const place = round(random());
      const strength = Math.max(0, Math.sin(time * TURN));
      spark(context, place, 4 + 6 * random(), colour, strength, random());
    }
  };
}

function paintRound(context: Context, round: Round, colour: string, strength: number): void {
  context.lineJoin = 'round';
  for (const [width, alpha] of [
    [9, 0.35],
    [3, 0.9],
  ] as const) {
    context.strokeStyle = fade(colour, strength * alpha);
    context.lineWidth = width;
    context.beginPath();
    for (let step = 0; step < 120; step++) {
      const { x, y } = round(step / 120);
      context.lineTo(x, y);
    }
    context.closePath();
    context.stroke();
  }
}

function paintComet(
  context: Context,
  round: Round,
  head: number,
  length: number,
  colour: string,
): void {
  const steps = 40;
  for (let step = 0; step < steps; step++) {
    const share = step / steps;
    const place = round(head - length * (1 - share));
    glow(context, place, 2 + 7 * share, colour, 0.45 * share);
  }
  glow(context, round(head), 13, colour, 1);
}

/** Rays that rotate behind an important object. */
export function rays(colour: string, radius: number): EffectPainter {
  return (context, progress) => {
    const count = 12;
    glow(context, CENTRE, radius * 0.95, colour, 0.75);
    for (let ray = 0; ray < count; ray++) {
      const angle = ((ray + progress * 2) * TURN) / count;
      const reach = radius * (ray % 2 ? 1 : 0.78);
      const light = context.createRadialGradient(0, 0, radius * 0.1, 0, 0, reach);
      light.addColorStop(0, fade(mix(colour, '#ffffff', 0.6), 0.55));
      light.addColorStop(1, fade(colour, 0));
      context.fillStyle = light;
      context.beginPath();
      context.moveTo(0, 0);
      context.arc(0, 0, reach, angle - 0.11, angle + 0.11);
      context.fill();
    }
  };
}

/** Rings that spread from a point that the player should tap */
export function ripples(colour: string, radius: number): EffectPainter {
  return (context, progress) => {
    for (const shift of [0, 0.5]) {
      const time = (progress + shift) % 1;
      ring(
        context,
        radius * (0.25 + 0.75 * time),
        6 * (1 - time) + 1,
        colour,
        swell(time, 0.1, 0.8),
      );
    }
    glow(context, CENTRE, radius * 0.4, colour, 0.55 + 0.2 * Math.sin(progress * TURN));
  };
}

/** Light that spreads sideways, with rising arrows and sparks. */
export function flare(colour: string, width: number): EffectPainter {
  return (context, progress) => {
    const random = seededRandom(13);
    const strength = swell(progress, 0.15, 0.6);
    const spread = easeOut(progress * 2);
    context.save();
    context.scale(width / 200, 0.7);
    glow(context, CENTRE, 50 + 45 * spread, colour, strength * 0.9);
    context.restore();
    context.save();
    context.scale(1, 0.07);
    glow(context, CENTRE, (width / 2) * spread, colour, strength);
    glow(context, CENTRE, (width / 2) * spread, '#ffffff', strength);
    context.restore();
    for (let index = 0; index < 9; index++) {
      const rise = (index / 9 + progress * 0.9) % 1;
      const place = { x: (random() - 0.5) * width * 0.8, y: 36 - rise * 96 };
      paintArrow(context, place, 9 + random() * 6, colour, swell(rise, 0.2, 0.5) * strength);
    }
    for (let index = 0; index < 16; index++) {
      const time = Math.max(0, progress - random() * 0.3);
      const place = { x: (random() - 0.5) * width * 0.9, y: 22 - time * (50 + random() * 80) };
      spark(context, place, 5 + random() * 9, colour, swell(time, 0.05, 0.7) * strength, random());
    }
  };
}

function paintArrow(
  context: Context,
  { x, y }: Place,
  size: number,
  colour: string,
  strength: number,
): void {
  context.fillStyle = fade(mix(colour, '#ffffff', 0.5), strength);
  for (const drop of [0, size * 0.8]) {
    trace(context, [
      { x, y: y - size + drop },
      { x: x + size, y: y + drop },
      { x, y: y - size * 0.45 + drop },
      { x: x - size, y: y + drop },
    ]);
    context.fill();
  }
}
