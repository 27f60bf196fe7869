import type { Point } from '#engine/geometry';
import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { pointDistance } from '#framework/util/geometry';
import { map2Grid } from '../../map/cells';
import { Animation } from '../../render/Animation';
import { getFaceTo8$ } from '../../render/FaceToUtils';
import { Domain } from '../Domain';
import type { GUnit } from '../GUnit';
import type { Bezier } from './Bezier';
import { MultiShadow } from './MultiShadow';
import { mountJump } from './mountJump';
import { UnitAction } from './UnitAction';

const JUMP_MS = 400;
/** Time from the start of the jump onto the mount until it flies off */
const TAKE_OFF_MS = 420;
/**
 * Time in milliseconds for which the mount is visible at the end of the jump onto it, and at the start of the jump off
 * it
 */
const MOUNT_VISIBLE_MS = 60;
const MAX_LOADING_MS = 400;
/** Pixels by which a rider who stands on its mount is higher than on the ground */
const MOUNT_HEIGHT = 14;
const MOUNT_MS_PER_PIXEL = 2;

/** Phases of a flight: the unit jumps onto its mount, waits for its pictures, flies, and gets off again. */
const Phase = { TAKE_OFF: 0, WAITING: 1, FLYING: 2, LANDING: 3, OVER: 4 } as const;

/**
 * A flight along a curve. The unit flies either on its mount, onto which it first jumps, or without it, and then leaves
 * a trail.
 */
export class FlyAction extends UnitAction {
  /** Whether the unit flies on its mount */
  hasZuoqi = false;
  /** Whether the flight starts with the jump onto the mount */
  isFlyStart = true;
  protected points: readonly Readonly<Point>[] = [];
  protected time = 0;
  protected unit: GUnit | undefined;
  private phase: number = Phase.OVER;
  private jumps: Bezier[] = [];
  private trail: MultiShadow | undefined;

  /** Sets the points in pixels, and the duration in milliseconds, which only applies without a mount. */
  aim(points: readonly Readonly<Point>[], time: number): this {
    this.points = points;
    this.time = time;
    return this;
  }

  override get destination(): Readonly<Point> {
    return this.points.at(-1)!;
  }

  override start(unit: GUnit, now: number): void {
    super.start(unit, now);
    const { hasZuoqi } = this;
    this._action = hasZuoqi ? unit.ridingAnimation : Animation.FLY;
    this.unit = unit;
    this.phase = Phase.TAKE_OFF;
    unit.flying = true;
    unit.faceTo = getFaceTo8$(unit, this.points.at(-1)!);
    unit.resetRenderTime(now);
    unit.shadow.visible = false;
    unit.isShowMountDisplay(hasZuoqi);
    if (hasZuoqi && this.isFlyStart) {
      this.jumps = mountJump(unit, JUMP_MS, true);
      this._action = Animation.WALK;
      unit.fadeMount(0);
      Global.callLater(this.mountComes, JUMP_MS - MOUNT_VISIBLE_MS, this);
      Global.callLater(this.launch, TAKE_OFF_MS, this);
    } else this.launch();
  }

  override playComplete(): void {}

  override onRecycle(): void {
    super.onRecycle();
    this.end();
    this.isFlyStart = true;
  }

  /** Called when the unit has landed, but not when another action ends the flight. */
  protected toMoveOver(unit: GUnit): void {
    if (unit.type !== Domain.TEAM_ROBOT) return;
    getProxySync(ServiceId.MAP)?.flyEnd(unit.guid, map2Grid(unit, { x: 0, y: 0 }));
  }

  /** Starts the flight. Without a mount, the unit first waits for its pictures, but only for a moment. */
  private launch(): void {
    if (this.phase !== Phase.TAKE_OFF) return;
    const { uRender, uModel } = this.unit!;
    this.phase = Phase.WAITING;
    if (this.hasZuoqi || uRender?.isResCompleted) this.fly();
    else {
      uModel.on(Events.UNIT_RESOURCES_READY, this.picturesReady, this);
      Global.callLater(this.fly, MAX_LOADING_MS, this);
    }
  }

  /** Starts the flight early, because the pictures have loaded. */
  private picturesReady(): void {
    Global.callLater(this.fly, 0, this);
  }

  private fly(): void {
    if (this.phase !== Phase.WAITING) return;
    this.phase = Phase.FLYING;
    const unit = this.unit!;
    this.mount();
    const path = this.pathFrom(unit);
    const time = this.hasZuoqi
      ? MOUNT_MS_PER_PIXEL * pointDistance(path[0]!, path.at(-1)!)
      : this.time;
    this.trail = new MultiShadow(unit, path, time, () => this.land());
    if (!this.hasZuoqi) this.trail.leaveGhosts();
  }

  /** Gives the rider the pose for its mount. To be called again if the mount changes during the flight. */
  mount(): void {
    if (this.phase !== Phase.FLYING || !this.hasZuoqi) return;
    const { ridingAnimation, ui } = this.unit!;
    ui.lift.y = ridingAnimation === Animation.RIDE ? -MOUNT_HEIGHT : 0;
    this.showRiding(ridingAnimation, 1);
  }

  private pathFrom({ x, y }: GUnit): readonly Readonly<Point>[] {
    const { points } = this;
    const [first] = points;
    if (first!.x === x || first!.y === y) return points;
    return this.hasZuoqi ? [{ x, y }, points.at(-1)!] : [{ x, y }, ...points];
  }

  private land(): void {
    this.phase = Phase.LANDING;
    if (!this.hasZuoqi) {
      this.finish();
      return;
    }
    this.jumps = mountJump(this.unit!, JUMP_MS, false);
    Global.callLater(this.mountGoes, MOUNT_VISIBLE_MS, this);
    Global.callLater(this.finish, JUMP_MS, this);
  }

  private mountComes(): void {
    this.showRiding(this.unit?.ridingAnimation ?? Animation.RIDE, 1);
  }

  private mountGoes(): void {
    this.showRiding(Animation.WALK, 0);
  }

  /** Changes the animation, and the opacity of the mount. Without the mount, the unit runs in the air. */
  private showRiding(animation: number, alpha: number): void {
    this._action = animation;
    this.unit?.fadeMount(alpha);
    this.unit?.doAction(Global.now, animation);
  }

  private finish(): void {
    // Another action may have ended the flight in this very frame, too late to cancel this call.
    if (this.phase !== Phase.LANDING) return;
    const unit = this.unit!;
    this.end();
    this.toMoveOver(unit);
  }

  private end(): void {
    const { unit } = this;
    this._isEnd = true;
    this.phase = Phase.OVER;
    if (!unit) return;
    this.unit = undefined;
    const steps = [this.mountComes, this.launch, this.fly, this.mountGoes, this.finish];
    for (const step of steps) Global.clearCallLater(step, this);
    unit.uModel.off(Events.UNIT_RESOURCES_READY, this.picturesReady, this);
    this.trail?.stop();
    this.trail = undefined;
    for (const jump of this.jumps) jump.stop();
    this.jumps = [];
    unit.restorePosition();
    unit.isShowMountDisplay(false);
    unit.shadow.visible = true;
    unit.flying = false;
  }
}
