import type { Context } from './canvas';

export interface Place {
  x: number;
  y: number;
}

/** Creates a gradient of evenly spaced colours from one point to another. */
export function gradient(
  context: Context,
  from: [x: number, y: number],
  to: [x: number, y: number],
  ...colours: string[]
): CanvasGradient {
  const shades = context.createLinearGradient(...from, ...to);
  colours.forEach((colour, index) => {
    shades.addColorStop(index / (colours.length - 1), colour);
  });
  return shades;
}

/** Starts a path of straight lines. */
export function trace(context: Context, points: readonly Place[], closed = true): void {
  context.beginPath();
  for (const { x, y } of points) context.lineTo(x, y);
  if (closed) context.closePath();
}

/** Draws the current path as a line with round ends. */
export function strokeLine(context: Context, colour: string, width: number): void {
  context.strokeStyle = colour;
  context.lineWidth = width;
  context.lineCap = 'round';
  context.lineJoin = 'round';
  context.stroke();
}

/** Paints with a soft glow. Its width scales with the picture, unlike that of a normal canvas shadow. */
export function withGlow(context: Context, colour: string, width: number, paint: () => void): void {
  context.save();
  context.shadowColor = colour;
  context.shadowBlur = width * context.getTransform().a;
  paint();
  context.restore();
}

export function disc(
  context: Context,
  { x, y }: Place,
  radius: number,
  fill: string | CanvasGradient,
): void {
  oval(context, { x, y }, radius, radius, fill);
}

export function oval(
  context: Context,
  { x, y }: Place,
  radiusX: number,
  radiusY: number,
  fill: string | CanvasGradient,
  turn = 0,
): void {
  context.fillStyle = fill;
  context.beginPath();
  context.ellipse(x, y, radiusX, radiusY, turn, 0, 2 * Math.PI);
  context.fill();
}

export const blend = (from: number, to: number, share: number): number =>
  from + (to - from) * share;

export const degrees = (angle: number): number => (angle * Math.PI) / 180;
