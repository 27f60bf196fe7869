import type { Point, Rectangle } from '#engine/geometry';
import { DEG_TO_RAD, RAD_TO_DEG } from '../values/numbers';

/** Returns the distance between two points, after truncating them to whole pixels. */
export function getDist(a: Readonly<Point>, b: Readonly<Point>): number {
  return getDist2(a.x, a.y, b.x, b.y);
}

export function getDist2(x1: number, y1: number, x2: number, y2: number): number {
  return length(Math.trunc(x1) - Math.trunc(x2), Math.trunc(y1) - Math.trunc(y2));
}

/** Returns the exact distance between two points. */
export function pointDistance(a: Readonly<Point>, b: Readonly<Point>): number {
  return length(a.x - b.x, a.y - b.y);
}

/** Returns the length of a vector. `Math.hypot` is several times slower and allocates memory. */
const length = (x: number, y: number): number => Math.sqrt(x * x + y * y);

/** Returns the direction from one point to another in degrees. */
export function getAngle(from: Readonly<Point>, to: Readonly<Point>): number {
  return Math.atan2(to.y - from.y, to.x - from.x) * RAD_TO_DEG;
}

/** Returns the point of an ellipse around the origin at an angle in degrees, in whole pixels. */
export function pointPolar(rx: number, ry: number, angle: number): Point {
  const radians = angle * DEG_TO_RAD;
  return { x: wholePixel(rx * Math.cos(radians)), y: wholePixel(ry * Math.sin(radians)) };
}

/**
 * Truncates a coordinate in single precision, in which 100 × sin 30° is 50. In double precision it is slightly less,
 * and would lose a pixel.
 */
const wholePixel = (value: number): number => Math.trunc(Math.fround(value));

export function pointAdd(a: Readonly<Point>, b: Readonly<Point>): Point {
  return { x: Math.trunc(a.x + b.x), y: Math.trunc(a.y + b.y) };
}

export function pointPolarAdd(
  point: Readonly<Point>,
  rx: number,
  ry: number,
  angle: number,
): Point {
  return pointAdd(point, pointPolar(rx, ry, angle));
}

/** Returns the mean of the points. */
export function getCenter(points: readonly Readonly<Point>[], out: Point = { x: 0, y: 0 }): Point {
  let x = 0;
  let y = 0;
  for (const point of points) {
    x += point.x;
    y += point.y;
  }
  out.x = x / points.length;
  out.y = y / points.length;
  return out;
}

/** Returns whether two rectangles overlap or touch. */
export function intersects(a: Readonly<Rectangle>, b: Readonly<Rectangle>): boolean {
  return (
    a.x <= b.x + b.width && b.x <= a.x + a.width && a.y <= b.y + b.height && b.y <= a.y + a.height
  );
}

/** Returns the area of a polygon. Its sign depends on the direction of the points. */
export function getArea(points: readonly Readonly<Point>[]): number {
  let area = 0;
  let last = points.at(-1);
  for (const point of points) {
    area += (point.x - last!.x) * (point.y + last!.y);
    last = point;
  }
  return area / 2;
}
