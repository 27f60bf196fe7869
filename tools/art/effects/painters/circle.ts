import type { Context } from '../../common/canvas';
import { fade, mix } from '../../common/colours';
import { withGlow } from '../../common/shapes';
import type { EffectPainter } from '../effect';
import { easeOut, glow, onGround, polar, ring, swell } from '../light';

const TURN = Math.PI * 2;
const CENTRE = { x: 0, y: 0 };

/** Each of the eight trigrams in its place, from the inner line to the outer; 0 is a broken line. */
const TRIGRAMS = ['111', '110', '101', '100', '011', '010', '001', '000'];

/** A magic circle on the ground. Its star turns, and the eight trigrams light up one after the other. */
export function magicCircle(colour: string): EffectPainter {
  return (context, progress) =>
    onGround(context, () => {
      const radius = 112;
      for (const share of [1, 0.9, 0.56]) ring(context, radius * share, 3.4, colour, 0.9);
      withGlow(context, colour, 8, () => {
        for (const square of [0, 1]) {
          paintSquare(context, radius * 0.9, ((progress + square) * TURN) / 8, colour);
        }
      });
      for (const [index, lines] of TRIGRAMS.entries()) {
        const distance = Math.abs(((index / 8 - progress + 1.5) % 1) - 0.5);
        const light = Math.max(0, 1 - distance * 4);
        context.save();
        context.rotate((index * TURN) / 8);
        paintTrigram(context, radius * 0.65, lines, mix(colour, '#ffffff', 0.4 + 0.6 * light));
        if (light > 0) glow(context, { x: radius * 0.73, y: 0 }, 26, colour, light * 0.8);
        context.restore();
      }
      glow(context, CENTRE, radius * 0.6, colour, 0.5 + 0.15 * Math.sin(progress * TURN));
    });
}

/** Burns under the feet of a boss, a little farther than it reaches. */
export function bossCircle(colour: string): EffectPainter {
  return (context, progress) => {
    glow(context, { x: 0, y: -40 }, 92, colour, 0.32 + 0.06 * Math.sin(progress * TURN));
    onGround(context, () => {
      for (const [radius, width] of [
        [74, 3],
        [66, 1.4],
        [44, 2],
      ] as const) {
        ring(context, radius, width, colour, 0.85);
      }
      for (const [index, lines] of TRIGRAMS.entries()) {
        context.save();
        context.rotate(((index + progress) * TURN) / 8);
        paintTrigram(context, 47, lines, mix(colour, '#ffffff', 0.55));
        context.restore();
      }
    });
  };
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

/** Marks the place on the ground where something will strike. */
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
