import { haveOverlap, type Rectangle } from '#engine/geometry';
import { heuristics, type Score } from './heuristics';

/** Packs rectangles into a larger one. The free areas overlap: each is as large as possible. */
export class MaxRectsBinPack {
  binWidth = 0;
  binHeight = 0;
  allowRotations = false;
  usedRectangles: Rectangle[] = [];
  freeRectangles: Rectangle[] = [];

  constructor(width: number, height: number, allowRotations = false) {
    this.init(width, height, allowRotations);
  }

  /** Resets the packer to an empty area. Both sides must be powers of two. */
  init(width: number, height: number, allowRotations = false): void {
    if (!isPowerOfTwo(width) || !isPowerOfTwo(height)) {
      throw new Error('Must be 2,4,8,16,32,...512,1024,...');
    }
    this.binWidth = width;
    this.binHeight = height;
    this.allowRotations = allowRotations;
    this.usedRectangles = [];
    this.freeRectangles = [{ x: 0, y: 0, width, height }];
  }

  /**
   * Places a rectangle, and returns its position; an empty rectangle if there is no room. `heuristic` is an index in
   * `heuristics.ts`.
   */
  insert(width: number, height: number, heuristic = 4): Rectangle {
    const place = this.findPlace(width, height, heuristic);
    if (!place) return { x: 0, y: 0, width: 0, height: 0 };
    this.occupy(place);
    return place;
  }

  private findPlace(width: number, height: number, heuristic: number): Rectangle | undefined {
    const rate = heuristics[heuristic];
    let best: Rectangle | undefined;
    let least: Score = [Number.POSITIVE_INFINITY, 0];
    const consider = (free: Rectangle, width: number, height: number) => {
      if (!rate || free.width < width || free.height < height) return;
      const place = { x: free.x, y: free.y, width, height };
      const score = rate(place, free, this);
      if (score[0] > least[0] || (score[0] === least[0] && score[1] >= least[1])) return;
      least = score;
      best = place;
    };
    for (const free of this.freeRectangles) {
      consider(free, width, height);
      if (this.allowRotations) consider(free, height, width);
    }
    return best;
  }

  private occupy(place: Rectangle): void {
    this.usedRectangles.push(place);
    const untouched = this.freeRectangles.filter((free) => !haveOverlap(free, place));
    const touched = this.freeRectangles.filter((free) => haveOverlap(free, place));
    const free = [...untouched, ...touched.flatMap((rectangle) => around(place, rectangle))];
    this.freeRectangles = free.filter((inner, index) =>
      free.every(
        (outer, at) =>
          at === index || !contains(outer, inner) || (at < index && contains(inner, outer)),
      ),
    );
  }
}

const isPowerOfTwo = (size: number): boolean => size > 1 && Number.isInteger(Math.log2(size));

const contains = (outer: Rectangle, inner: Rectangle): boolean =>
  outer.x <= inner.x &&
  outer.y <= inner.y &&
  outer.x + outer.width >= inner.x + inner.width &&
  outer.y + outer.height >= inner.y + inner.height;

/**
 * Returns what remains of a free rectangle after `place` has been occupied: the areas to the left, to the right, above
 * and below.
 */
function around(place: Rectangle, free: Rectangle): Rectangle[] {
  const { x, y, width, height } = free;
  const right = place.x + place.width;
  const bottom = place.y + place.height;
  return [
    { x, y, width: place.x - x, height },
    { x: right, y, width: x + width - right, height },
    { x, y, width, height: place.y - y },
    { x, y: bottom, width, height: y + height - bottom },
  ].filter((rest) => rest.width > 0 && rest.height > 0);
}
