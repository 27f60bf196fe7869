import type { Point } from '#engine/geometry';
import type { Ease } from '#engine/time/ease';
import { getTween, removeTweens } from '#engine/time/Tween';

interface BezierOptions {
  ease?: Ease;
  onComplete?: () => unknown;
  /** The opacity at the end. */
  alpha?: number;
}

/** What moves: a display object, a unit. */
type Target = Point & { alpha: number };

const scratch: Point[] = [];

/** A point of the curve, in an object that the next call overwrites. */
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
 * Moves something once: `new Bezier(icon, [start, bend, end], 1000)`. The way leads from the first point to the last;
 * those between only pull it towards themselves.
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

  /** Leaves the target where it is, and does not call back. */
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
