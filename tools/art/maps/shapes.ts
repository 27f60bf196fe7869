import type { Context } from '../common/canvas';
import { oval } from '../common/shapes';
import { between, type Random } from '../random';

export type Point = readonly [x: number, y: number];

export function polygon(context: Context, ...points: Point[]): void {
  context.beginPath();
  for (const [x, y] of points) context.lineTo(x, y);
  context.closePath();
}

export function line(context: Context, ...points: Point[]): void {
  context.beginPath();
  for (const [x, y] of points) context.lineTo(x, y);
  context.stroke();
}

/** Paints the outline of an ellipse. */
export function ring(
  context: Context,
  [x, y]: Point,
  radiusX: number,
  radiusY: number,
  width: number,
  colour: string,
): void {
  context.strokeStyle = colour;
  context.lineWidth = width;
  context.beginPath();
  context.ellipse(x, y, radiusX, radiusY, 0, 0, 2 * Math.PI);
  context.stroke();
}

/** Paints a soft light or shadow. `flatness` is its height relative to its width. */
export function glow(
  context: Context,
  [x, y]: Point,
  radius: number,
  stops: readonly (readonly [at: number, colour: string])[],
  flatness = 1,
): void {
  const shades = context.createRadialGradient(0, 0, 0, 0, 0, radius);
  for (const [at, colour] of stops) shades.addColorStop(at, colour);
  context.save();
  context.translate(x, y);
  context.scale(1, flatness);
  context.fillStyle = shades;
  context.fillRect(-radius, -radius, radius * 2, radius * 2);
  context.restore();
}

/** Paints an ellipse with an uneven edge made of many small ones. */
export function roughOval(
  context: Context,
  random: Random,
  [x, y]: Point,
  radiusX: number,
  radiusY: number,
): void {
  oval(context, { x, y }, radiusX, radiusY, '#ffffff');
  const bumps = (radiusX + radiusY) / 3.4;
  const size = 8 + radiusX * 0.05;
  for (let bump = 0; bump < bumps; bump++) {
    const angle = random() * Math.PI * 2;
    const place = {
      x: x + Math.cos(angle) * radiusX * 0.98,
      y: y + Math.sin(angle) * radiusY * 0.98,
    };
    const [across, down] = [between(random, 1, 2.4) * size, between(random, 0.6, 1.3) * size];
    oval(context, place, across, down, '#ffffff');
  }
}

/** Returns points on a curve from one place to another through a third. */
export function curveThrough(from: Point, via: Point, to: Point, steps = 60): Point[] {
  const along = (axis: 0 | 1, t: number): number => {
    const bend = 2 * via[axis] - (from[axis] + to[axis]) / 2;
    return (1 - t) ** 2 * from[axis] + 2 * t * (1 - t) * bend + t * t * to[axis];
  };
  return Array.from({ length: steps + 1 }, (_, step) => [
    along(0, step / steps),
    along(1, step / steps),
  ]);
}

/** Returns points along a path with equal distances between them. */
export function evenSteps(path: readonly Point[], distance: number): Point[] {
  const steps: Point[] = [path[0]!];
  for (const [x, y] of path) {
    let [lastX, lastY] = steps.at(-1)!;
    for (let left = Math.hypot(x - lastX, y - lastY); left >= distance; left -= distance) {
      lastX += ((x - lastX) / left) * distance;
      lastY += ((y - lastY) / left) * distance;
      steps.push([lastX, lastY]);
    }
  }
  return steps;
}
