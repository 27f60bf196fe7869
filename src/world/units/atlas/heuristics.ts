import type { Rectangle } from '#engine/geometry';
import type { MaxRectsBinPack } from './MaxRectsBinPack';

/** How bad a place is. When the first numbers are equal, the second ones decide. */
export type Score = readonly [number, number];
type Heuristic = (place: Rectangle, free: Rectangle, pack: MaxRectsBinPack) => Score;

const short = (place: Rectangle, free: Rectangle): number =>
  Math.min(free.width - place.width, free.height - place.height);
const long = (place: Rectangle, free: Rectangle): number =>
  Math.max(free.width - place.width, free.height - place.height);
const area = ({ width, height }: Rectangle): number => width * height;

/** By their numbers: what is to be as small as possible. */
export const heuristics: readonly Heuristic[] = [
  // 0: the shorter side that stays free
  (place, free) => [short(place, free), long(place, free)],
  // 1: the bottom edge
  (place) => [place.y + place.height, place.x],
  // 2: the part of its edges that touches nothing
  (place, _, pack) => [-contact(place, pack), 0],
  // 3: the longer side that stays free
  (place, free) => [long(place, free), short(place, free)],
  // 4: the area that stays free
  (place, free) => [area(free) - area(place), short(place, free)],
];

/** How much of a place's edges touches the border or other places. */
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

/** The length that two stretches of a line share. */
const common = (start: number, length: number, otherStart: number, otherLength: number): number =>
  Math.max(0, Math.min(start + length, otherStart + otherLength) - Math.max(start, otherStart));
