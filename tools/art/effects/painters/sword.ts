import type { Context } from '../../common/canvas';
import { fade } from '../../common/colours';
import { disc, trace, withGlow } from '../../common/shapes';
import { between, seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { easeOut, glow, onGround, polar, ring, solid, spark, swell } from '../light';

const TURN = Math.PI * 2;
const CENTRE = { x: 0, y: 0 };

/** A sword of light that flies to the right. */
export function flyingSword(colour: string): EffectPainter {
  return (context, progress) => {
    paintTrail(context, colour, -104, 60, Math.sin(progress * TURN) * 5);
    paintSword(context, colour);
    glow(context, { x: 84, y: 0 }, 20, colour, 0.7);
  };
}

/** A sword that falls from a height, sticks in the ground and fades. */
export function fallingSword(colour: string, height: number, landing: number): EffectPainter {
  return (context, progress) => {
    const fall = Math.min(1, progress / landing) ** 2;
    const after = Math.max(0, (progress - landing) / (1 - landing));
    if (after > 0) paintImpact(context, colour, after);
    context.save();
    context.translate(0, -88 - height * (1 - fall));
    context.rotate(TURN / 4);
    context.globalAlpha = swell(progress, 0.1, 0.3);
    if (after < 0.3) paintTrail(context, colour, -150 + 200 * after, 40, 0);
    paintSword(context, colour);
    context.restore();
  };
}

function paintImpact(context: Context, colour: string, time: number): void {
  const random = seededRandom(23);
  const left = 1 - time;
  onGround(context, () => {
    glow(context, CENTRE, 30 + 40 * easeOut(time), colour, left);
    ring(context, 12 + 50 * easeOut(time), 5 * left, colour, left);
  });
  for (let index = 0; index < 10; index++) {
    const { x, y } = polar(between(random, TURN * 0.52, TURN * 0.98), 70 * easeOut(time));
    const place = { x: x * random(), y: y * random() };
    spark(context, place, 5 + random() * 9, colour, left);
  }
}

function paintTrail(
  context: Context,
  colour: string,
  from: number,
  to: number,
  sway: number,
): void {
  const light = context.createLinearGradient(from, 0, to, 0);
  light.addColorStop(0, fade(colour, 0));
  light.addColorStop(1, fade(colour, 0.75));
  context.fillStyle = light;
  const middle = (from + to) / 2;
  for (const [width, alpha] of [
    [15, 0.4],
    [8, 0.7],
    [3, 1],
  ] as const) {
    context.save();
    context.globalAlpha *= alpha;
    context.beginPath();
    context.moveTo(from, sway);
    context.quadraticCurveTo(middle, -width, to, -width * 0.7);
    context.lineTo(to, width * 0.7);
    context.quadraticCurveTo(middle, width, from, sway);
    context.fill();
    context.restore();
  }
}

/** Paints a sword that points to the right, with its guard at the origin. */
export function paintSword(context: Context, colour: string): void {
  const edge = [
    { x: 0, y: 5 },
    { x: 72, y: 4.5 },
    { x: 96, y: 0 },
  ];
  solid(context, () => {
    context.fillStyle = '#e9fbff';
    trace(context, [...edge, { x: 72, y: -4.5 }, { x: 0, y: -5 }]);
    withGlow(context, colour, 12, () => context.fill());
    context.fillStyle = '#7fb8e8';
    trace(context, [{ x: 0, y: 0 }, ...edge]);
    context.fill();
    context.fillStyle = '#a8402f';
    context.fillRect(-24, -3, 19, 6);
    context.fillStyle = '#ffd76a';
    context.fillRect(-5, -12, 6, 24);
    disc(context, { x: -25, y: 0 }, 4, '#ffd76a');
  });
}
