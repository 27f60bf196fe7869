import type { Context } from '../../common/canvas';
import { fade, mix } from '../../common/colours';
import { withGlow } from '../../common/shapes';
import type { EffectPainter } from '../effect';
import { easeOut, FLATNESS, glow, onGround, polar, ring, swell } from '../light';

const TURN = Math.PI * 2;
const CENTRE = { x: 0, y: 0 };

/** The eight trigrams with their lines from the inside to the outside; 0 is a broken line. */
const TRIGRAMS = ['111', '110', '101', '100', '011', '010', '001', '000'];

const RADIUS = 112;

/** A magic circle with the eight trigrams. */
export function magicCircle(colour: string): EffectPainter {
  return (context) => {
    for (const share of [1, 0.9, 0.56]) ring(context, RADIUS * share, 3.4, colour, 0.9);
    paintTrigrams(context, RADIUS * 0.65, mix(colour, '#ffffff', 0.5));
    glow(context, CENTRE, RADIUS * 0.6, colour, 0.5);
  };
}

/** The star in the magic circle. */
export function star(colour: string): EffectPainter {
  return (context) =>
    withGlow(context, colour, 8, () => {
      for (const square of [0, 1]) {
        paintSquare(context, RADIUS * 0.9, (square * TURN) / 8, colour);
      }
    });
}

/** Light that moves from trigram to trigram in the magic circle. */
export function wanderer(colour: string): EffectPainter {
  return (context) => glow(context, { x: RADIUS * 0.73, y: 0 }, 30, colour, 0.9);
}

/** A burning ring at the feet of a boss, a little larger than its reach. */
export function trigramRing(colour: string): EffectPainter {
  return (context) => {
    for (const [radius, width] of [
      [74, 3],
      [66, 1.4],
      [44, 2],
    ] as const) {
      ring(context, radius, width, colour, 0.85);
    }
    paintTrigrams(context, 47, mix(colour, '#ffffff', 0.55));
  };
}

/** Haze that rises above a ring on the ground. It is painted higher to compensate for the flat perspective. */
export function haze(colour: string): EffectPainter {
  return (context) => {
    context.scale(1, 1 / FLATNESS);
    glow(context, { x: 0, y: -40 }, 92, colour, 0.32);
  };
}

function paintTrigrams(context: Context, from: number, colour: string): void {
  for (const [index, lines] of TRIGRAMS.entries()) {
    context.save();
    context.rotate((index * TURN) / 8);
    paintTrigram(context, from, lines, colour);
    context.restore();
  }
}

function paintSquare(context: Context, radius: number, turn: number, colour: string): void {
  context.strokeStyle = fade(mix(colour, '#ffffff', 0.3), 0.9);
  context.lineWidth = 2.6;
  context.beginPath();
  for (let corner = 0; corner < 4; corner++) {
    const { x, y } = polar(turn + (corner * TURN) / 4, radius);
    context.lineTo(x, y);
  }
  context.closePath();
  context.stroke();
}

function paintTrigram(context: Context, from: number, lines: string, colour: string): void {
  context.fillStyle = fade(colour, 0.95);
  for (const [index, line] of [...lines].entries()) {
    const x = from + index * 7;
    if (line === '1') context.fillRect(x, -12, 4, 24);
    else {
      context.fillRect(x, -12, 4, 10);
      context.fillRect(x, 2, 4, 10);
    }
  }
}

/** Marks a place on the ground that will be hit. */
export function groundMark(colour: string): EffectPainter {
  return (context, progress) =>
    onGround(context, () => {
      const strength = swell(progress, 0.2, 0.25);
      const radius = 56 - 20 * easeOut(progress);
      ring(context, radius, 4, colour, strength);
      context.fillStyle = fade(mix(colour, '#ffffff', 0.4), strength);
      for (let arrow = 0; arrow < 4; arrow++) {
        context.save();
        context.rotate((arrow * TURN) / 4 + progress * 0.9);
        context.beginPath();
        context.moveTo(radius - 22, 0);
        context.lineTo(radius + 4, -9);
        context.lineTo(radius + 4, 9);
        context.fill();
        context.restore();
      }
      glow(context, CENTRE, radius, colour, strength * 0.5);
    });
}
