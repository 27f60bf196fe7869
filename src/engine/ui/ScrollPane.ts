import type { DisplayObject } from '../display/DisplayObject';
import { EventDispatcher, type GameEvent } from '../EventDispatcher';
import type { Point } from '../geometry';
import { ticker } from '../time/ticker';
import type { Touch } from '../touch/Touch';
import type { RowGrid } from './RowGrid';

/** An object with scrollable content. The pane only calculates the position of that content. */
export interface Scrolled {
  readonly display: DisplayObject;
  readonly grid: RowGrid;
  settleLayout(): void;
  scrolled(): void;
}

/** Distance in pixels after which a touch scrolls instead of tapping. */
const MIN_DRAG = 10;
/** Share of the view by which the content can be pulled beyond its ends. */
const PULL = 0.5;
/** Milliseconds in which a list that glides on after a touch loses two thirds of its speed. */
const DECAY_MS = 325;
const GLIDE = 90;
const LEAST_MS = 1000 / 60;
/** Milliseconds without movement after which a lifted finger no longer makes the list glide on. */
const REST_MS = 100;

/** Scrolls a list by touch and by code. Sends "scroll" whenever the content has moved. */
export class ScrollPane extends EventDispatcher {
  /** Whether the list scrolls automatically. Touches do not scroll it then. */
  isAutoScroll = false;

  /** Position of the content, from 0 at the start to a negative value at the end. */
  offset = 0;
  /** Length of the content that did not fit into the view when `fit` last corrected the offset. */
  private fitted = 0;
  private finger: Touch | undefined;
  private isDragging = false;
  /** Positions of content and touch at the start of the drag. */
  private readonly drag = { offset: 0, pointer: 0 };
  private readonly last = { pointer: 0, time: 0, speed: 0 };
  private readonly glide = { begin: 0, target: 0, way: 0, slowness: GLIDE };

  constructor(private readonly list: Scrolled) {
    super();
    const { display } = list;
    display.on('touchBegin', this.fingerDown, this);
    display.on('touchMove', this.fingerMoved, this);
    display.on('touchEnd', this.fingerUp, this);
  }

  // ---- position of the content: 0 at its start, negative after scrolling

  get contentX(): number {
    return this.list.grid.isVertical ? 0 : this.settled.offset;
  }
  set contentX(value: number) {
    if (!this.list.grid.isVertical) this.settled.jumpTo(value);
  }

  get contentY(): number {
    return this.list.grid.isVertical ? this.settled.offset : 0;
  }
  set contentY(value: number) {
    if (this.list.grid.isVertical) this.settled.jumpTo(value);
  }

  get contentWidth(): number {
    return this.settled.list.grid.content.width;
  }

  get contentHeight(): number {
    return this.settled.list.grid.content.height;
  }

  private get settled(): this {
    this.list.settleLayout();
    return this;
  }

  /** Scrolls by a number of rows. */
  step(dx: number, dy: number): void {
    const { isVertical, step } = this.list.grid;
    const from = this.isGliding ? this.glide.target : this.offset;
    this.glideTo(from - (isVertical ? dy : dx) * step);
  }

  jumpTo(offset: number): void {
    this.stop();
    this.moveTo(offset);
  }

  glideTo(offset: number, slowness = GLIDE): void {
    const target = this.within(Math.round(offset));
    Object.assign(this.glide, { begin: ticker.time, target, way: target - this.offset, slowness });
    ticker.tweens.add(this.advance, this);
  }

  stop(): void {
    this.glide.way = 0;
    ticker.tweens.remove(this.advance, this);
  }

  /**
   * Moves the content back into the visible area after either has changed its size. At other times, content may stay
   * beyond its ends, because some lists copy the position of another one that the player is pulling.
   */
  fit(): void {
    const { overlap } = this;
    if (overlap === this.fitted) return;
    this.fitted = overlap;
    if (!this.isDragging && !this.isGliding) this.moveTo(this.within(this.offset));
  }

  // ---- drag, by a real or simulated touch

  /** Position of the content at the start of the drag. */
  get containerPos(): Readonly<Point> {
    const { offset } = this.drag;
    return this.list.grid.isVertical ? { x: 0, y: offset } : { x: offset, y: 0 };
  }

  /** Starts to drag the content at a point of the stage, with a real or simulated touch. */
  startAutoScroll(x: number, y: number): void {
    this.stop();
    const pointer = this.pointerAt(x, y);
    Object.assign(this.drag, { offset: this.offset, pointer });
    Object.assign(this.last, { pointer, time: ticker.time, speed: 0 });
  }

  /** Drags the content to a point of the stage, with a real or simulated touch. */
  updateAutoScroll(x: number, y: number): void {
    const { drag, last, list } = this;
    if (!list.display.stage) return;
    const pointer = this.pointerAt(x, y);
    const passed = Math.max(LEAST_MS, ticker.time - last.time);
    last.speed = (last.speed + (pointer - last.pointer) / passed) / 2;
    last.pointer = pointer;
    last.time = ticker.time;
    this.moveTo(this.pulled(Math.floor(drag.offset + pointer - drag.pointer)));
  }

  /**
   * Returns the offset of content that is being dragged. Beyond its ends, it moves at half the speed of the touch, up
   * to a limit.
   */
  private pulled(offset: number): number {
    const nearest = this.within(offset);
    const most = this.list.grid.viewLength * PULL;
    return nearest + Math.floor(Math.max(-most, Math.min(most, (offset - nearest) / 2)));
  }

  private fingerDown({ data }: GameEvent<Touch>): void {
    if (this.isAutoScroll || this.finger || this.overlap === 0) return;
    this.finger = data;
    if (this.isGliding) {
      data.canTap = false;
      this.isDragging = true;
    }
    this.startAutoScroll(data.stageX, data.stageY);
  }

  private fingerMoved({ data }: GameEvent<Touch>): void {
    if (data !== this.finger) return;
    if (!this.isDragging && !this.takesOver(data)) return;
    this.updateAutoScroll(data.stageX, data.stageY);
  }

  /**
   * Returns whether this list scrolls with a touch. Of nested lists, only the innermost one that scrolls in the
   * direction of the touch does.
   */
  private takesOver(touch: Touch): boolean {
    const pointer = this.pointerAt(touch.stageX, touch.stageY);
    if (!touch.canTap || Math.abs(pointer - this.drag.pointer) < MIN_DRAG) return false;
    touch.canTap = false;
    this.isDragging = true;
    this.startAutoScroll(touch.stageX, touch.stageY);
    return true;
  }

  private fingerUp({ data }: GameEvent<Touch>): void {
    if (data !== this.finger) return;
    this.finger = undefined;
    this.isDragging = false;
    const { speed, time } = this.last;
    const isThrown = ticker.time - time < REST_MS && this.within(this.offset) === this.offset;
    if (isThrown) this.glideTo(this.offset + speed * DECAY_MS, DECAY_MS);
    else this.glideTo(this.offset);
  }

  // ---- movement of the content

  private get isGliding(): boolean {
    return this.glide.way !== 0;
  }

  private advance(): void {
    const { begin, target, way, slowness } = this.glide;
    const rest = Math.trunc(way * Math.exp((begin - ticker.time) / slowness));
    if (rest === 0) this.stop();
    this.moveTo(target - rest);
  }

  private moveTo(wanted: number): void {
    const { lap } = this.list.grid;
    const rounds = lap > 0 ? Math.floor(-wanted / lap) * lap : 0;
    const offset = wanted + rounds;
    this.drag.offset += rounds;
    this.glide.target += rounds;
    if (offset === this.offset) return;
    this.offset = offset;
    this.list.scrolled();
    this.dispatch('scroll');
  }

  /**
   * Changes the offset when rows above the visible ones have been removed or resized, so that the visible rows stay in
   * their places on the screen.
   */
  shift(offset: number): void {
    this.offset += offset;
    this.drag.offset += offset;
    this.glide.target += offset;
  }

  private get overlap(): number {
    return Math.max(0, this.list.grid.contentLength - this.list.grid.viewLength);
  }

  private within(offset: number): number {
    if (this.list.grid.lap > 0) return offset;
    return Math.max(-this.overlap, Math.min(0, offset));
  }

  /**
   * Converts a point of the stage to a position along the direction of scrolling, in pixels from the start of the
   * list's visible area.
   */
  private pointerAt(stageX: number, stageY: number): number {
    const { display, grid } = this.list;
    const { x, y } = display.globalToLocal(stageX, stageY);
    return (grid.isVertical ? y : x) + this.offset;
  }
}
