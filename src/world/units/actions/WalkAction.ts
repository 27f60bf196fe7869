/*
 * Moves a unit with a single tween whose length follows from distance and speed. `aim` has to come
 * before `start`, which reads the target once for direction, duration and tween. Arrival and
 * recycling both end in `moveEnd`.
 */
import type { Point } from '#engine/geometry';
import { getTween, removeTweens } from '#engine/time/Tween';
import { Animation } from '../../render/Animation';
import { getFaceTo8 } from '../../render/FaceToUtils';
import type { GUnit } from '../GUnit';
import { UnitAction } from './UnitAction';
import { walkingTime } from './walkingTime';

/** Walks in a straight line to a point of the map */
export class WalkAction extends UnitAction {
  protected override _action = Animation.WALK;
  protected readonly target: Point = { x: 0, y: 0 };
  protected unit: GUnit | undefined;

  /** Sets the destination, in pixels. */
  aim(x: number, y: number): this {
    this.target.x = x;
    this.target.y = y;
    return this;
  }

  /**
   * Counts from the unit's current position. For 300 pixels across and 200 down at speed 250, the
   * length is 500, which takes 1600 ms.
   */
  getCostTime(unit: GUnit): number {
    return walkingTime(unit, this.target, unit.speed);
  }

  override get destination(): Readonly<Point> {
    return this.target;
  }

  override start(unit: GUnit, now: number): void {
    super.start(unit, now);
    const { x, y } = this.target;
    this.unit = unit;
    unit.moving = true;
    unit.faceTo = this.faceOf(unit);
    getTween(unit, undefined, true).to({ x, y }, this.getCostTime(unit)).call(this.moveEnd, this);
  }

  /** Does nothing, so that the animation is repeated until the unit arrives. */
  override playComplete(): void {}

  /**
   * `moveEnd` needs the unit to remove its tween, so the reference is dropped last. Otherwise an
   * interrupted walk would go on moving the unit.
   */
  override onRecycle(): void {
    super.onRecycle();
    this.moveEnd();
    this.unit = undefined;
  }

  protected faceOf({ x, y }: GUnit): number {
    return getFaceTo8(x, y, this.target.x, this.target.y);
  }

  private moveEnd(): void {
    this._isEnd = true;
    if (!this.unit) return;
    removeTweens(this.unit);
    this.unit.moving = false;
  }
}
