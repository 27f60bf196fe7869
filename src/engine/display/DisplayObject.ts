import { type BLEND_MODES, Container, type Matrix } from 'pixi.js';
import {
  EventDispatcher,
  type EventType,
  type GameEvent,
  type Handler,
  releaseEvent,
  takeEvent,
} from '../EventDispatcher';
import { containsPoint, Extent, type Point, type Rectangle } from '../geometry';
import type { FrameList } from '../time/FrameList';
import { ticker } from '../time/ticker';
import { ClipMask } from './ClipMask';
import { type DisplayFilter, pixiFilters } from './filters';
import type { Stage } from './Stage';

/** Objects that listen to events which are sent in every frame, even to objects that are not on the stage. */
const frameLists: Partial<Record<EventType, FrameList>> = {
  enterFrame: ticker.enterFrame,
  render: ticker.render,
};

/** PixiJS's value of `globalDisplayStatus` for a node that is visible, not culled and renderable. */
const DISPLAYED = 7;

const scratch: Point = { x: 0, y: 0 };

/**
 * A node of the display tree. It can be used directly to group children; `Bitmap`, `Shape` and `TextField` draw
 * something.
 *
 * Events: "addedToStage" and "removedFromStage", "enterFrame" and "render", and those of touches ("tap", "touchBegin",
 * "touchMove", "touchEnd"), whose data is the `Touch`.
 */
export class DisplayObject extends EventDispatcher {
  name = '';
  parent: DisplayObject | null = null;
  /** The stage that contains the object, if any. */
  stage: Stage | null = null;
  /** Whether the object and its children receive touches. */
  touchable = true;
  /** Whether a picture that the object will show is still loading. */
  isComing = false;
  /** Area in the object's own coordinates that receives touches which miss all children. */
  hitArea: Rectangle | null = null;
  /** Children in drawing order, the last on top. Change them only with the methods below. */
  readonly children: DisplayObject[] = [];
  /** The PixiJS node. It may contain nodes that belong to no child; these come after those of the children. */
  readonly node: Container;

  private readonly position: Point;
  private filterList: readonly DisplayFilter[] | null = null;
  private toldStage: Stage | null = null;
  private maskObject: DisplayObject | null = null;
  private clip: ClipMask | undefined;
  private rectangleMask: ClipMask | undefined;

  constructor(node: Container = new Container()) {
    super();
    this.node = node;
    this.position = node.position;
    // Prevents a warning: PixiJS discourages children of sprites, but draws them.
    node.allowChildren = true;
  }

  // ---- position and appearance

  get x(): number {
    return this.position.x;
  }
  set x(value: number) {
    this.position.x = value;
  }

  get y(): number {
    return this.position.y;
  }
  set y(value: number) {
    this.position.y = value;
  }

  get scaleX(): number {
    return this.node.scale.x;
  }
  set scaleX(value: number) {
    this.node.scale.x = value;
  }

  get scaleY(): number {
    return this.node.scale.y;
  }
  set scaleY(value: number) {
    this.node.scale.y = value;
  }

  /** Colour that multiplies the colours of the object and its children. White changes nothing. */
  get tint(): number {
    return this.node.tint;
  }
  set tint(value: number) {
    this.node.tint = value;
  }

  /** Rotation in degrees. */
  get rotation(): number {
    return this.node.angle;
  }
  set rotation(value: number) {
    this.node.angle = value;
  }

  /** Shear in degrees: parts above the origin lean to the right, those below to the left. */
  set slant(value: number) {
    this.node.skew.x = (-value * Math.PI) / 180;
  }

  /** Point in the object's own coordinates about which it rotates and scales. */
  get pivotX(): number {
    return this.node.origin.x;
  }
  set pivotX(value: number) {
    this.node.origin.x = value;
  }

  get pivotY(): number {
    return this.node.origin.y;
  }
  set pivotY(value: number) {
    this.node.origin.y = value;
  }

  get alpha(): number {
    return this.node.alpha;
  }
  set alpha(value: number) {
    this.node.alpha = value;
  }

  get visible(): boolean {
    return this.node.visible;
  }
  set visible(value: boolean) {
    this.node.visible = value;
  }

  /** Whether the object is far from the visible area. It is not drawn then, but still counts as visible. */
  get isFar(): boolean {
    return this.node.culled;
  }
  set isFar(value: boolean) {
    this.node.culled = value;
  }

  /** Whether the last frame skipped the object, because it or a parent was hidden or far away. */
  get wasLeftOut(): boolean {
    return this.node.globalDisplayStatus < DISPLAYED;
  }

  /** Whether the object and all its parents are visible. */
  get isShown(): boolean {
    for (let each: DisplayObject | null = this; each; each = each.parent) {
      if (!each.visible) return false;
    }
    return true;
  }

  /** Whether all visible pictures in the object are loaded. */
  get isWhole(): boolean {
    if (!this.visible) return true;
    if (this.isComing) return false;
    for (const child of this.children) if (!child.isWhole) return false;
    return true;
  }

  get blendMode(): BLEND_MODES {
    return this.node.blendMode;
  }
  set blendMode(value: BLEND_MODES) {
    this.node.blendMode = value;
  }

  get filters(): readonly DisplayFilter[] | null {
    return this.filterList;
  }
  set filters(value: readonly DisplayFilter[] | null) {
    this.filterList = value;
    this.node.filters = pixiFilters(value ?? []);
  }

  /** Width of the contents, not multiplied by the object's own scale. */
  get width(): number {
    return this.getBounds().width;
  }
  get height(): number {
    return this.getBounds().height;
  }

  /**
   * Area of the object that is visible. It also scrolls the contents: its upper left corner is drawn at the object's
   * origin. Setting it copies the rectangle.
   */
  get clipRect(): Readonly<Rectangle> | null {
    return this.clip?.area ?? null;
  }
  set clipRect(value: Readonly<Rectangle> | null) {
    this.clip = ClipMask.apply(this.node, this.clip, value);
    this.node.pivot.set(value?.x ?? 0, value?.y ?? 0);
  }

  /** Rectangle or other object to which the visible part is limited, without scrolling. */
  get mask(): DisplayObject | Readonly<Rectangle> | null {
    return this.maskObject ?? this.rectangleMask?.area ?? null;
  }
  set mask(value: DisplayObject | Readonly<Rectangle> | null) {
    this.maskObject = value instanceof DisplayObject ? value : null;
    this.node.mask = this.maskObject?.node ?? null;
    const area = value instanceof DisplayObject ? null : value;
    this.rectangleMask = ClipMask.apply(this.node, this.rectangleMask, area);
  }

  // ---- parent and children

  addChild<T extends DisplayObject>(child: T): T {
    return this.addChildAt(child, this.children.length);
  }

  /**
   * Inserts a child at an index, or at the end if the index is too large. An object that is already a child moves to
   * the index.
   */
  addChildAt<T extends DisplayObject>(child: T, index: number): T {
    if (child.contains(this)) throw new Error('An object cannot be put into itself.');
    child.leaveParent();
    const { children, node } = this;
    const place = Math.max(0, Math.min(index, children.length));
    children.splice(place, 0, child);
    node.addChildAt(child.node, place);
    child.parent = this;
    child.changeStage(this.stage);
    return child;
  }

  removeChild<T extends DisplayObject>(child: T): T {
    if (child.parent === this) {
      child.leaveParent();
      child.changeStage(null);
    }
    return child;
  }

  removeChildren(): void {
    while (this.children.length > 0) this.removeChild(this.children.at(-1)!);
  }

  /** Removes the object from its parent. Returns false if it has none. */
  removedFromParent(): boolean {
    if (!this.parent) return false;
    this.parent.removeChild(this);
    return true;
  }

  /** Returns whether an object is this one or one of its descendants. */
  contains(object: DisplayObject | null): boolean {
    for (let each = object; each; each = each.parent) if (each === this) return true;
    return false;
  }

  /**
   * Sorts the children; equal ones keep their order. This is an insertion sort, because few children change their
   * places between frames.
   */
  sortChildren(compare: (a: DisplayObject, b: DisplayObject) => number): void {
    const { children, node } = this;
    let isSorted = true;
    for (let i = 1; i < children.length; i++) {
      const child = children[i]!;
      let place = i;
      for (; place > 0 && compare(children[place - 1]!, child) > 0; place--) {
        children[place] = children[place - 1]!;
      }
      children[place] = child;
      if (place < i) isSorted = false;
    }
    if (isSorted) return;
    for (let i = 0; i < children.length; i++) node.children[i] = children[i]!.node;
    const group = node.renderGroup ?? node.parentRenderGroup;
    if (group) group.structureDidChange = true;
  }

  private leaveParent(): void {
    const { parent } = this;
    if (!parent) return;
    parent.children.splice(parent.children.indexOf(this), 1);
    parent.node.removeChild(this.node);
    this.parent = null;
    // Reset `isFar` under the new parent. Only some parents update it, and under any other, a far object would never be
    // drawn again.
    this.isFar = false;
  }

  /**
   * Sets the stage of the object and all its descendants before any listener runs. A listener may move objects again,
   * so each object only receives an event if its stage differs from the one of its last event.
   */
  private changeStage(stage: Stage | null): void {
    if (this.stage === stage) return;
    const subtree: DisplayObject[] = [];
    this.collect(subtree);
    for (const object of subtree) object.stage = stage;
    for (const object of subtree) object.tellStage();
  }

  private collect(into: DisplayObject[]): void {
    into.push(this);
    for (const child of this.children) child.collect(into);
  }

  private tellStage(): void {
    if (this.toldStage === this.stage) return;
    this.toldStage = this.stage;
    this.stageChanged();
    this.dispatch(this.stage ? 'addedToStage' : 'removedFromStage');
  }

  /** Called when the object enters or leaves the stage, before its listeners. For subclasses in the engine. */
  protected stageChanged(): void {}

  // ---- coordinates

  localToGlobal(x: number, y: number, out: Point = { x: 0, y: 0 }): Point {
    out.x = x;
    out.y = y;
    for (let each: DisplayObject | null = this; each; each = each.parent) {
      each.matrix().apply(out, out);
    }
    return out;
  }

  globalToLocal(x: number, y: number, out: Point = { x: 0, y: 0 }): Point {
    if (this.parent) this.parent.globalToLocal(x, y, out);
    else {
      out.x = x;
      out.y = y;
    }
    return this.matrix().applyInverse(out, out);
  }

  /** Returns the rectangle around the contents, in the object's own coordinates or in those of another one. */
  getBounds(space: DisplayObject = this): Rectangle {
    const extent = new Extent();
    this.addExtent(extent, space);
    return extent.toRectangle();
  }

  /** Area that the object itself fills, without its children. */
  protected ownArea(): Readonly<Rectangle> | null {
    return null;
  }

  /**
   * Adds the object's area to `extent`. Clipped parts do not count: a scrolling object is as large as its visible part.
   */
  private addExtent(extent: Extent, space: DisplayObject): void {
    const window = this.clip?.area ?? this.rectangleMask?.area;
    const area = window ?? this.ownArea();
    if (area) this.addCorners(extent, area, space);
    if (window) return;
    for (const child of this.children) if (child.visible) child.addExtent(extent, space);
  }

  private addCorners(extent: Extent, area: Readonly<Rectangle>, space: DisplayObject): void {
    const right = area.x + area.width;
    const bottom = area.y + area.height;
    for (const [x, y] of [
      [area.x, area.y],
      [right, area.y],
      [right, bottom],
      [area.x, bottom],
    ] as const) {
      const point = this.localToGlobal(x, y, scratch);
      space.globalToLocal(point.x, point.y, point);
      extent.add(point.x, point.y);
    }
  }

  private matrix(): Matrix {
    this.node.updateLocalTransform();
    return this.node.localTransform;
  }

  // ---- touches

  /** Returns the topmost object that receives touches at a point in this object's coordinates. */
  hitTest(x: number, y: number): DisplayObject | null {
    if (!this.showsPoint(x, y)) return null;
    for (let i = this.children.length - 1; i >= 0; i--) {
      const child = this.children[i]!;
      if (!child.touchable || !child.visible) continue;
      scratch.x = x;
      scratch.y = y;
      child.matrix().applyInverse(scratch, scratch);
      const hit = child.hitTest(scratch.x, scratch.y);
      if (hit) return hit;
    }
    return this.covers(x, y) ? this : null;
  }

  /** Returns whether the object itself covers a point. */
  protected covers(x: number, y: number): boolean {
    const area = this.hitArea ?? this.ownArea();
    return area !== null && containsPoint(area, x, y);
  }

  private showsPoint(x: number, y: number): boolean {
    const { clip, rectangleMask, maskObject } = this;
    if (clip && !containsPoint(clip.area, x, y)) return false;
    if (rectangleMask && !containsPoint(rectangleMask.area, x, y)) return false;
    if (!maskObject) return true;
    const point = this.localToGlobal(x, y);
    maskObject.globalToLocal(point.x, point.y, point);
    return maskObject.hitTest(point.x, point.y) !== null;
  }

  // ---- events

  /**
   * Registers a listener. For events that are sent in every frame, also adds the object to the list of their receivers.
   */
  override on<T = any>(
    type: EventType,
    handler: Handler<T>,
    receiver?: unknown,
    priority = 0,
    capture = false,
  ): void {
    super.on(type, handler, receiver, priority, capture);
    frameLists[type]?.add(frameCalls[type]!, this);
  }

  override once<T = any>(
    type: EventType,
    handler: Handler<T>,
    receiver?: unknown,
    priority = 0,
  ): void {
    super.once(type, handler, receiver, priority);
    frameLists[type]?.add(frameCalls[type]!, this);
  }

  override off(type: EventType, handler: Handler, receiver?: unknown, capture = false): void {
    super.off(type, handler, receiver, capture);
    this.checkFrames(type);
  }

  override removeListeners(type: EventType, capture = false): void {
    super.removeListeners(type, capture);
    this.checkFrames(type);
  }

  override removeAllListeners(): void {
    super.removeAllListeners();
    for (const type in frameLists) this.checkFrames(type);
  }

  /**
   * Sends an event along the whole branch: the capture phase from the stage down to this object, then this object and
   * its parents up to the stage.
   */
  bubble<T>(type: EventType, data?: T): void {
    const branch: DisplayObject[] = [];
    for (let each: DisplayObject | null = this; each; each = each.parent) branch.push(each);
    const event: GameEvent = takeEvent(type, data, this);
    for (let i = branch.length - 1; i >= 0; i--) branch[i]!.receive(event, true);
    for (const object of branch) object.receive(event, false);
    releaseEvent(event);
  }

  private checkFrames(type: EventType): void {
    const frames = frameLists[type];
    if (frames && !this.hasListen(type)) frames.remove(frameCalls[type]!, this);
  }
}

const frameCalls: Partial<Record<EventType, (this: DisplayObject) => void>> = {
  enterFrame() {
    this.dispatch('enterFrame');
  },
  render() {
    this.dispatch('render');
  },
};
