import type { Context } from '../common/canvas';
import { fade, mix } from '../common/colours';
import { disc, type Place, trace } from '../common/shapes';

/** Height of a circle on the ground, relative to its width. */
export const FLATNESS = 0.5;

/** Paints objects that lie on the ground, seen at an angle from above. */
export function onGround(context: Context, paint: () => void): void {
  context.save();
  context.scale(1, FLATNESS);
  paint();
  context.restore();
}

/** Paints opaque objects, which would otherwise be blended with the light behind them. */
export function solid(context: Context, paint: () => void): void {
  context.save();
  context.globalCompositeOperation = 'source-over';
  paint();
  context.restore();
}

/** Paints a ball of light with a white core. */
export function glow(
  context: Context,
  place: Place,
  radius: number,
  colour: string,
  strength = 1,
): void {
  if (radius <= 0 || strength <= 0) return;
  const { x, y } = place;
  const light = context.createRadialGradient(x, y, 0, x, y, radius);
  light.addColorStop(0, fade(mix(colour, '#ffffff', 0.75), strength));
  light.addColorStop(0.25, fade(mix(colour, '#ffffff', 0.25), strength * 0.7));
  light.addColorStop(0.6, fade(colour, strength * 0.25));
  light.addColorStop(1, fade(colour, 0));
  disc(context, place, radius, light);
}

/** Paints a star with four thin rays. */
export function spark(
  context: Context,
  { x, y }: Place,
  radius: number,
  colour: string,
  strength = 1,
  turn = 0,
): void {
  if (radius <= 0 || strength <= 0) return;
  const points = Array.from({ length: 8 }, (_, corner) => {
    const reach = corner % 2 ? radius * 0.16 : radius;
    const angle = turn + (corner * Math.PI) / 4;
    return { x: x + Math.cos(angle) * reach, y: y + Math.sin(angle) * reach };
  });
  context.fillStyle = fade(mix(colour, '#ffffff', 0.8), strength);
  trace(context, points);
  context.fill();
  glow(context, { x, y }, radius * 0.8, colour, strength * 0.6);
}

/** Paints a ring of light or a part of it. */
export function ring(
  context: Context,
  radius: number,
  width: number,
  colour: string,
  strength = 1,
  from = 0,
  to = Math.PI * 2,
): void {
  if (radius <= 0 || width <= 0 || strength <= 0) return;
  context.lineCap = 'round';
  for (const [share, tone] of [
    [2.4, fade(colour, strength * 0.25)],
    [1, fade(colour, strength * 0.8)],
    [0.4, fade(mix(colour, '#ffffff', 0.8), strength)],
  ] as const) {
    context.strokeStyle = tone;
    context.lineWidth = width * share;
    context.beginPath();
    context.arc(0, 0, radius, from, to);
    context.stroke();
  }
}

/**
 * Returns a strength that rises from 0 to 1 at the start of an effect and falls back to 0 at its end. `rise` and `fall`
 * are the durations of both changes as shares of the effect's duration.
 */
export function swell(progress: number, rise = 0.2, fall = 0.4): number {
  return Math.max(0, Math.min(1, progress / rise, (1 - progress) / fall));
}

/** Slows a movement down towards its end. */
export const easeOut = (progress: number): number =>
  1 - (1 - Math.min(1, Math.max(0, progress))) ** 3;

export const polar = (angle: number, radius: number): Place => ({
  x: Math.cos(angle) * radius,
  y: Math.sin(angle) * radius,
});
