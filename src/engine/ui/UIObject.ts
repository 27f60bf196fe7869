import { DisplayObject } from '../display/DisplayObject';
import { type DisplayFilter, greyFilter } from '../display/filters';
import type { EventType, GameEvent, Handler } from '../EventDispatcher';
import { RADIANS, type Rectangle } from '../geometry';
import type { Touch } from '../touch/Touch';
import type { Size } from './arrange';
import { Part } from './Part';
import type { RedPoint } from './RedPoint';

/** Width of a finger, in pixels of the stage. */
const FINGER = 64;

/** Creates the red dots of controls. The badge system replaces it with its own. */
export const redPoints = {} as { make(): RedPoint };

/** A visible part with one node of the display tree, `display`. Its listeners also receive the events of that node. */
export class UIObject extends Part {
  redPointIcon: RedPoint | undefined;
  protected isGrey = false;
  /** Additional scale that makes content fit into the object, such as a text that is too long. */
  protected shrink = 1;
  private isEnabled = true;
  private takesTouches = true;
  private ownFilters: readonly DisplayFilter[] = [];
  private ownScaleX = 1;
  private ownScaleY = 1;
  private center: readonly [x: number, y: number] = [0.5, 0.5];

  constructor(readonly display: DisplayObject = new DisplayObject()) {
    super();
  }

  /** The display object, to which code can add figures and effects. */
  get container(): DisplayObject {
    return this.display;
  }

  // ---- appearance

  get scaleX(): number {
    return this.ownScaleX;
  }
  set scaleX(value: number) {
    this.ownScaleX = value;
    this.follow();
  }

  get scaleY(): number {
    return this.ownScaleY;
  }
  set scaleY(value: number) {
    this.ownScaleY = value;
    this.follow();
  }

  set scale(value: number) {
    this.scaleX = value;
    this.scaleY = value;
  }

  /** Rotation in degrees. */
  get rotation(): number {
    return this.display.rotation;
  }
  set rotation(value: number) {
    this.display.rotation = value;
    this.follow();
  }

  /** Point about which the object rotates and scales, in shares of its size. It does not change `x` and `y`. */
  get pivot(): readonly [x: number, y: number] {
    return this.center;
  }
  set pivot(value: readonly [x: number, y: number]) {
    this.center = value;
    this.follow();
  }

  get touchable(): boolean {
    return this.takesTouches;
  }
  set touchable(value: boolean) {
    this.takesTouches = value;
    this.display.touchable = value && this.isEnabled;
  }

  set touch(value: boolean) {
    this.touchable = value;
  }

  /** Whether the object accepts taps. It is grey otherwise. */
  get enabled(): boolean {
    return this.isEnabled;
  }
  set enabled(value: boolean) {
    this.isEnabled = value;
    this.touchable = this.takesTouches;
    this.grayed = !value;
  }

  get grayed(): boolean {
    return this.isGrey;
  }
  set grayed(value: boolean) {
    if (value === this.isGrey) return;
    this.isGrey = value;
    this.showGrey(value);
  }

  get filters(): readonly DisplayFilter[] {
    return this.ownFilters;
  }
  set filters(value: readonly DisplayFilter[] | null) {
    this.ownFilters = value ?? [];
    this.showGrey(this.isGrey);
  }

  protected showGrey(value: boolean): void {
    this.display.filters = value ? [...this.ownFilters, greyFilter] : this.ownFilters;
  }

  // ---- events

  override on<T = any>(
    type: EventType,
    handler: Handler<T>,
    receiver?: unknown,
    priority?: number,
  ): void {
    super.on(type, handler, receiver, priority);
    this.display.on(type, this.hear, this);
    if (type === 'tap') this.fitHitArea();
  }

  override once<T = any>(
    type: EventType,
    handler: Handler<T>,
    receiver?: unknown,
    priority?: number,
  ): void {
    super.once(type, handler, receiver, priority);
    this.display.on(type, this.hear, this);
  }

  override off(type: EventType, handler: Handler, receiver?: unknown): void {
    super.off(type, handler, receiver);
    if (this.hasListen(type)) return;
    this.display.off(type, this.hear, this);
    if (type === 'tap') this.fitHitArea();
  }

  onClick(handler: Handler<Touch>, receiver?: unknown): void {
    this.on('tap', handler, receiver);
  }

  offClick(handler: Handler<Touch>, receiver?: unknown): void {
    this.off('tap', handler, receiver);
  }

  protected get hearsTaps(): boolean {
    return this.hasListen('tap');
  }

  /** Area that receives touches in addition to the visible contents. */
  protected ownHitArea(): Rectangle | null {
    return null;
  }

  /** Extends the area for touches to the size of a finger, unless the object is empty. */
  protected fitHitArea(): void {
    const { width, height } = this.spot;
    const side = Math.max(0, (FINGER - width) / 2);
    const top = Math.max(0, (FINGER - height) / 2);
    this.display.hitArea =
      this.hearsTaps && width > 0 && height > 0 && side + top > 0
        ? { x: -side, y: -top, width: width + 2 * side, height: height + 2 * top }
        : this.ownHitArea();
  }

  protected override resized(): void {
    this.fitHitArea();
  }

  /** Forwards an event of the node to the object's own listeners, with the object as `currentTarget`. */
  private hear(event: GameEvent): void {
    const { currentTarget } = event;
    this.receive(event, false);
    event.currentTarget = currentTarget;
  }

  // ---- red dots

  /** Shows a red dot at the corner of the visible contents. */
  showRedPoint(right = true, dx = 10, dy = -10, beside = false): void {
    this.redPointIcon ??= redPoints.make();
    this.redPointIcon.addParent(this, right, dx, dy, beside);
  }

  hideRedPoint(): void {
    this.redPointIcon?.removedFromParent();
  }

  isShowRedPoint(show = true, right = true, dx = 10, dy = -10, beside = false): void {
    if (show) this.showRedPoint(right, dx, dy, beside);
    else this.hideRedPoint();
  }

  // ---- position

  /** Positions the object and all its parts if that is necessary. */
  settleLayout(): void {
    this.settle();
  }

  measure(): Size {
    return { width: 0, height: 0 };
  }

  override put(x: number, y: number, width: number, height: number): void {
    super.put(x, y, width, height);
    this.follow();
  }

  protected override moved(x: number, y: number): void {
    this.spot.x = x;
    this.spot.y = y;
    this.follow();
  }

  protected override lookChanged(): void {
    this.display.visible = this.visible && !this.boxHidden;
    this.display.alpha = this.alpha * this.boxAlpha;
  }

  /** Moves the node to the object's position, with rotation and scale about the pivot. */
  protected follow(): void {
    const { display, spot, center, shrink } = this;
    const scaleX = this.ownScaleX * shrink;
    const scaleY = this.ownScaleY * shrink;
    const angle = display.rotation * RADIANS;
    const dx = center[0] * spot.width;
    const dy = center[1] * spot.height;
    const cos = Math.cos(angle);
    const sin = Math.sin(angle);
    display.scaleX = scaleX;
    display.scaleY = scaleY;
    display.x = spot.x + dx - dx * this.ownScaleX * cos + dy * this.ownScaleY * sin;
    display.y = spot.y + dy - dx * this.ownScaleX * sin - dy * this.ownScaleY * cos;
  }

  /** Releases everything that the object holds. It cannot be used afterwards. */
  dispose(): void {
    this.removeAllListeners();
    this.display.removeAllListeners();
    this.isShowRedPoint(false);
    this.display.removedFromParent();
  }
}
