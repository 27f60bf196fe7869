import type { Point, Rectangle } from '#engine/geometry';
import { clamp } from '#framework/values/numbers';

/** Pixels by which the view is larger than the stage */
const MARGIN = 50;
/** Pixels from the target's feet up to the point at which the camera looks */
const TARGET_HEIGHT = 78;

/** The visible part of the map. Follows a target, and stays inside the map. */
export class Camera {
  private readonly view: Rectangle = { x: 0, y: 0, width: 0, height: 0 };
  private target: Readonly<Point> | null = null;
  private hasMoved = false;
  private _maxRight = 0;
  private _maxHeight = 0;

  constructor(width: number, height: number) {
    this.setSize(width, height);
  }

  /** Whether the view may have changed. Always true with a target, because targets move. */
  get changed(): boolean {
    return this.target !== null || this.hasMoved;
  }

  /** The view in pixels of the map, centred on the target. Always the same object. */
  get rect(): Readonly<Rectangle> {
    if (this.target) this.moveTo(this.target.x, this.target.y - TARGET_HEIGHT);
    return this.view;
  }

  /**
   * Follows an object or a fixed point from now on. Without a target, the view stays where it is. Returns whether there
   * is a target.
   */
  lookat(target: Readonly<Point> | null | undefined): boolean {
    this.target = target ?? null;
    return this.target !== null;
  }

  setSize(stageWidth: number, stageHeight: number): void {
    const width = stageWidth + MARGIN;
    const height = stageHeight + MARGIN;
    if (width === this.view.width && height === this.view.height) return;
    this.view.width = width;
    this.view.height = height;
    this.hasMoved = true;
  }

  /** Sets the size of the map. */
  setMaxSize(width: number, height: number): void {
    this._maxRight = width;
    this._maxHeight = height;
  }

  moveTo(x: number, y: number): void {
    const { view } = this;
    const left = place(x, view.width, this._maxRight);
    const top = place(y, view.height, this._maxHeight);
    if (left === view.x && top === view.y) return;
    view.x = left;
    view.y = top;
    this.hasMoved = true;
  }

  /** Clears `changed` after the view has been drawn. */
  change(): void {
    this.hasMoved = false;
  }
}

/**
 * Returns the left or upper edge of a view with `middle` in its centre, but keeps the view inside the map. A map
 * smaller than the view is centred.
 */
function place(middle: number, size: number, mapSize: number): number {
  const room = mapSize - size;
  return room < 0 ? room >> 1 : clamp(middle - (size >> 1), 0, room);
}
