import type { Point } from '#engine/geometry';
import type { Ease } from '#engine/time/ease';
import { getTween, removeTweens } from '#engine/time/Tween';

interface BezierOptions {
  ease?: Ease;
  onComplete?: () => unknown;
  /** Opacity of the object at the end of the curve. By default, it doesn't change. */
  alpha?: number;
}

/** An object that can be moved, such as a display object or a unit */
type Target = Point & { alpha: number };

const scratch: Point[] = [];

/** Returns a point of the curve. The next call overwrites the returned object. */
export function getResultPoint(points: readonly Readonly<Point>[], share: number): Readonly<Point> {
  for (let i = 0; i < points.length; i++) Object.assign((scratch[i] ??= { x: 0, y: 0 }), points[i]);
  for (let last = points.length - 1; last > 0; last--) {
    for (let i = 0; i < last; i++) {
      const point = scratch[i]!;
      const next = scratch[i + 1]!;
      point.x += (next.x - point.x) * share;
      point.y += (next.y - point.y) * share;
    }
  }
  return scratch[0]!;
}

/**
 * Moves an object along a curve once: `new Bezier(icon, [start, bend, end], 1000)`. The curve leads from the first
 * point to the last. The points in between only pull it towards themselves.
 */
export class Bezier {
  private share = 0;
  private readonly firstAlpha: number;

  constructor(
    readonly target: Target,
    private readonly points: readonly Readonly<Point>[],
    duration: number,
    private readonly options: BezierOptions = {},
  ) {
    this.firstAlpha = target.alpha;
    this.move();
    const tween = getTween(this, { onStep: () => this.move() });
    tween.to({ share: 1 }, duration, options.ease);
    if (options.onComplete) tween.call(options.onComplete);
  }

  /** Stops the target where it is, without calling back. */
  stop(): void {
    removeTweens(this);
  }

  private move(): void {
    const { target, share, firstAlpha } = this;
    const { x, y } = getResultPoint(this.points, share);
    const { alpha = firstAlpha } = this.options;
    target.x = x;
    target.y = y;
    if (alpha !== firstAlpha) target.alpha = firstAlpha + (alpha - firstAlpha) * share;
  }
}
