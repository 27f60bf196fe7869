import type { Context } from '../../common/canvas';
import { fade, mix } from '../../common/colours';
import { blend, degrees, type Place, trace, withGlow } from '../../common/shapes';
import { between, seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { easeOut, FLATNESS, glow, polar, spark, swell } from '../light';

export interface Swing {
  colour: string;
  /**
   * Angles at which the swing of the blade starts and ends, in degrees: 0 is straight ahead of the fighter, -90 to the
   * right.
   */
  from: number;
  to: number;
  /** Inclination of the whole swing in degrees: 0 is horizontal, 90 vertical. */
  tilt: number;
  reach: number;
}

/**
 * Angle of each painted direction in degrees: down, down right, right, up right, up. The game mirrors these pictures
 * for the left.
 */
const FACES = [90, 45, 0, -45, -90];
const CHEST = 46;

/** The crescent of light that a blade leaves around its fighter, whose feet are the anchor. */
export function slash(face: number, swing: Swing, start = 0.38): EffectPainter {
  const { colour, reach } = swing;
  const angleAt = (share: number) => degrees(blend(swing.from, swing.to, share));
  return (context, progress) => {
    tiltInto(context, FACES[face]!, swing.tilt);
    if (progress < start) {
      glow(context, { x: 0, y: 0 }, 12 + 24 * (progress / start), colour, 0.45);
      return;
    }
    const time = (progress - start) / (1 - start);
    const head = angleAt(easeOut(time * 4));
    const tail = angleAt(time ** 1.5 * 0.9);
    const radius = reach * (0.94 + 0.14 * time);
    const strength = 1 - Math.max(0, time - 0.45) / 0.62;
    withGlow(context, colour, 10, () => {
      paintCrescent(context, tail, head, radius, 0.44, colour, 0.7 * strength);
    });
    const bright = mix(colour, '#ffffff', 0.6);
    paintCrescent(context, tail, head, radius, 0.3, bright, 0.8 * strength);
    paintCrescent(context, tail, head, radius, 0.12, '#ffffff', strength);
    paintSparks(context, tail, head, radius, colour, strength);
  };
}

/** Transforms the canvas to the plane of the swing: x points ahead of the fighter, y to the left and down. */
function tiltInto(context: Context, face: number, tilt: number): void {
  const ahead = polar(degrees(face), 1);
  const level = Math.cos(degrees(tilt));
  const drop = Math.sin(degrees(tilt));
  context.transform(
    ahead.x,
    ahead.y * FLATNESS,
    ahead.y * level,
    drop - ahead.x * level * FLATNESS,
    0,
    -CHEST,
  );
}

/** Paints a crescent that is sharp outside, transparent at its start and widest shortly before its end. */
function paintCrescent(
  context: Context,
  tail: number,
  head: number,
  radius: number,
  width: number,
  colour: string,
  strength: number,
): void {
  const steps = Array.from({ length: 41 }, (_, step) => step / 40);
  const slender = Math.min(1, Math.abs(head - tail) / 1.6);
  const outside = steps.map((share) => polar(blend(tail, head, share), radius));
  const inside = steps.map((share) => {
    const breadth = Math.sin(share ** 1.7 * Math.PI) ** 0.9 * width * slender;
    return polar(blend(tail, head, share), radius * (1 - breadth));
  });
  context.fillStyle = fadeAlong(context, tail, head, colour, strength);
  trace(context, [...outside, ...inside.reverse()]);
  context.fill();
}

function fadeAlong(
  context: Context,
  tail: number,
  head: number,
  colour: string,
  strength: number,
): CanvasGradient {
  const light = context.createConicGradient(Math.min(tail, head), 0, 0);
  const length = Math.abs(head - tail) / (Math.PI * 2);
  for (const [share, alpha] of [
    [0, 0],
    [0.55, 0.75],
    [1, 1],
  ] as const) {
    const place = head > tail ? share : 1 - share;
    light.addColorStop(place * length, fade(colour, strength * alpha));
  }
  return light;
}

function paintSparks(
  context: Context,
  tail: number,
  head: number,
  radius: number,
  colour: string,
  strength: number,
): void {
  const random = seededRandom(4);
  for (let index = 0; index < 8; index++) {
    const place = polar(blend(tail, head, random()), radius * between(random, 0.98, 1.2));
    spark(context, place, between(random, 5, 12), colour, strength * random());
  }
}

/** Three claw marks in front of an animal, whose feet are the anchor. */
export function claws(face: number, colour: string): EffectPainter {
  const ahead = polar(degrees(FACES[face]!), 74);
  const start = 0.34;
  return (context, progress) => {
    context.translate(ahead.x, ahead.y * FLATNESS - CHEST * 0.7);
    if (progress < start) {
      glow(context, { x: 30, y: -40 }, 10 + 14 * (progress / start), colour, 0.45);
      return;
    }
    const time = (progress - start) / (1 - start);
    const strength = swell(time, 0.1, 0.5);
    for (const row of [-1, 0, 1]) {
      const grown = easeOut(time * 2.4 - (row + 1) * 0.15);
      if (grown <= 0) continue;
      const from = { x: 34 + row * 20, y: -44 + Math.abs(row) * 6 };
      const to = { x: blend(from.x, from.x - 62, grown), y: blend(from.y, from.y + 86, grown) };
      withGlow(context, colour, 8, () => paintScratch(context, from, to, 9, colour, strength));
      paintScratch(context, from, to, 4, '#ffffff', strength);
    }
  };
}

/** Paints a curved line that is thick in the middle. */
function paintScratch(
  context: Context,
  from: Place,
  to: Place,
  width: number,
  colour: string,
  strength: number,
): void {
  const bend = { x: (from.x + to.x) / 2 + 14, y: (from.y + to.y) / 2 + 6 };
  context.fillStyle = fade(colour, strength);
  context.beginPath();
  context.moveTo(from.x, from.y);
  context.quadraticCurveTo(bend.x + width, bend.y, to.x, to.y);
  context.quadraticCurveTo(bend.x - width, bend.y, from.x, from.y);
  context.fill();
}
