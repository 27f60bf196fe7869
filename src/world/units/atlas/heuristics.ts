import type { Rectangle } from '#engine/geometry';
import type { MaxRectsBinPack } from './MaxRectsBinPack';

/** Rating of a place for a rectangle: the lower, the better. The second number decides if the first ones are equal. */
export type Score = readonly [number, number];
type Heuristic = (place: Rectangle, free: Rectangle, pack: MaxRectsBinPack) => Score;

const short = (place: Rectangle, free: Rectangle): number =>
  Math.min(free.width - place.width, free.height - place.height);
const long = (place: Rectangle, free: Rectangle): number =>
  Math.max(free.width - place.width, free.height - place.height);
const area = ({ width, height }: Rectangle): number => width * height;

/**
 * Ways to rate a place for a rectangle, by number. Each comment names the value that should be as small as possible.
 */
export const heuristics: readonly Heuristic[] = [
  // 0: the width or the height that remains free, whichever is smaller
  (place, free) => [short(place, free), long(place, free)],
  // 1: the position of the rectangle's bottom edge
  (place) => [place.y + place.height, place.x],
  // 2: the length of the rectangle's edges that touch nothing
  (place, _, pack) => [-contact(place, pack), 0],
  // 3: the width or the height that remains free, whichever is larger
  (place, free) => [long(place, free), short(place, free)],
  // 4: the size of the space that remains in the free area
  (place, free) => [area(free) - area(place), short(place, free)],
];

/** Returns the length of a rectangle's edges that touch the border or other rectangles. */
function contact(
  place: Rectangle,
  { binWidth, binHeight, usedRectangles }: MaxRectsBinPack,
): number {
  const { x, y, width, height } = place;
  let length = 0;
  if (x === 0 || x + width === binWidth) length += height;
  if (y === 0 || y + height === binHeight) length += width;
  for (const other of usedRectangles) {
    if (other.x === x + width || other.x + other.width === x) {
      length += common(y, height, other.y, other.height);
    }
    if (other.y === y + height || other.y + other.height === y) {
      length += common(x, width, other.x, other.width);
    }
  }
  return length;
}

/** Returns the length of the overlap between two sections of the same axis. */
const common = (start: number, length: number, otherStart: number, otherLength: number): number =>
  Math.max(0, Math.min(start + length, otherStart + otherLength) - Math.max(start, otherStart));
