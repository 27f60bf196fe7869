import type { DisplayObject } from '../display/DisplayObject';
import type { GameEvent } from '../EventDispatcher';
import { guard } from '../faults';
import type { Rectangle } from '../geometry';
import { ticker } from '../time/ticker';
import type { Touch } from '../touch/Touch';
import type { Size } from './arrange';
import { Button } from './Button';
import type { Component, ListProps } from './layout';
import { make } from './make';
import { RowGrid } from './RowGrid';
import { type Scrolled, ScrollPane } from './ScrollPane';
import { UIComponent } from './UIComponent';
import type { UIObject } from './UIObject';

/**
 * Coordinate at which a simulated touch starts that scrolls a list automatically. The touch moves to the negative value
 * of this coordinate, and then starts again.
 */
const POINTER_START = 1024;
const ENDLESS = Number.POSITIVE_INFINITY;
/**
 * Maximum number of updates of a list in one frame. Each can cause another one, because `itemRenderer` may change the
 * list.
 */
const MAX_UPDATES = 4;

type RowHandler<Item> = (index: number, item: Item) => unknown;

/**
 * A scrolling list whose rows are all made from the same component. Code sets `count` and fills each row in
 * `itemRenderer`. Rows are reused for other indexes, so the list itself reports taps on them, with the present index of
 * the row.
 */
export class List<Item extends UIComponent = UIComponent> extends UIComponent implements Scrolled {
  itemRenderer: ((index: number, item: Item) => unknown) | undefined;
  /** Value of `this` in `itemRenderer`. */
  callbackThisObj: unknown;
  /** Whether a tap on a partly visible row scrolls it into view. */
  scrollItemToViewOnClick = true;

  // ---- properties from the layout
  item!: Component<Item>;
  flow: Required<ListProps>['flow'] = 'column';
  gap = 0;
  virtual = false;
  loop = false;
  selects = true;
  justify: Required<ListProps>['justify'] = 'start';

  /** Coordinates of the simulated touch that scrolls the list automatically. `autoScrollSpeed` is in pixels a frame. */
  autoScrollStartX = POINTER_START;
  autoScrollStartY = POINTER_START;
  autoScrollSpeed = 0;

  private total = 0;
  private picked = -1;
  readonly grid = new RowGrid(this);
  readonly pane = new ScrollPane(this);
  /** Visible rows by their number in the list. */
  private readonly rows = new Map<number, Item>();
  private readonly spares: Item[] = [];
  private readonly partTaps = new Map<keyof Item, RowHandler<Item>>();
  /** Area of the content that is visible. */
  private readonly seen: Rectangle = { x: 0, y: 0, width: 0, height: 0 };
  /** Whether the rows must be updated. */
  private isStale = false;
  private needsRendering = false;
  private isShowing = false;
  private goal: { index: number; atStart: boolean } | undefined;

  constructor() {
    super();
    this.display.on('tap', this.tapped, this);
  }

  // ---- rows

  get count(): number {
    return this.total;
  }
  set count(value: number) {
    this.total = Math.max(0, value);
    this.refresh();
  }

  /**
   * Removes the first `gone` rows and sets the new number of rows. The visible rows keep their positions on the screen.
   * Only for lists with one row in each line.
   */
  replaceFirst(gone: number, count: number): void {
    this.settleLayout();
    const { pane, grid } = this;
    pane.shift(Math.min(grid.dropFirst(gone), -pane.offset));
    this.count = count;
  }

  /** Calls `itemRenderer` again for all visible rows. */
  refresh(): void {
    this.needsRendering = true;
    this.change();
  }

  /** Returns the row with this index, or undefined if it is not visible. */
  itemAt(index: number): Item | undefined {
    this.settleLayout();
    for (const [place, row] of this.rows) if (place % this.total === index) return row;
    return undefined;
  }

  /** Visible rows in their order. */
  override get children(): readonly Item[] {
    this.settleLayout();
    return [...this.rows].sort(([a], [b]) => a - b).map(([, row]) => row);
  }

  // ---- selection, stored by index because rows are reused

  get selectedIndex(): number {
    return this.picked < this.total ? this.picked : -1;
  }
  set selectedIndex(value: number) {
    this.select(value);
  }

  select(index: number): void {
    this.picked = index;
    for (const [place, row] of this.rows) {
      if (row instanceof Button) row.selected = place % this.total === index;
    }
  }

  /** The selected row, if it is a visible button. */
  get selectedItem(): Item | undefined {
    return this.children.find((row) => row instanceof Button && row.selected);
  }

  // ---- taps

  /** Sets the handler of taps on rows. To be called once. It does not receive taps on parts with an `onPartTap`. */
  onItemTap(handler: RowHandler<Item>): void {
    this.on<{ index: number; item: Item }>('itemTap', ({ data }) => handler(data.index, data.item));
  }

  /** Handles taps on a part of each row, such as a button. To be called once, never in the renderer. */
  onPartTap(part: keyof Item & `m_${string}`, handler: RowHandler<Item>): void {
    this.partTaps.set(part, handler);
    for (const row of this.drawn) this.listenToPart(row as Item, part, handler);
  }

  private listenToPart(row: Item, part: keyof Item, handler: RowHandler<Item>): void {
    (row[part] as UIObject).onClick(() => handler(this.indexOf(row), row));
  }

  /** Returns the present index of a row, or -1 if it is unused. */
  private indexOf(row: Item): number {
    for (const [place, item] of this.rows) if (item === row) return place % this.total;
    return -1;
  }

  private tapped({ target }: GameEvent<Touch>): void {
    for (const [place, item] of this.rows) {
      if (!item.display.contains(target as DisplayObject)) continue;
      for (const part of this.partTaps.keys()) {
        if ((item[part] as UIObject).display.contains(target as DisplayObject)) return;
      }
      const index = place % this.total;
      if (this.selects) this.select(index);
      if (this.scrollItemToViewOnClick) this.glideTo(place, false);
      this.dispatch('itemTap', { index, item });
      return;
    }
  }

  // ---- scrolling

  /** Scrolls until a row is visible, or with `atStart` until it is the first visible row. */
  scrollTo(index: number, animated = false, atStart = false): void {
    this.settleLayout();
    if (animated) this.glideTo(index, atStart);
    else {
      this.goal = { index, atStart };
      this.change();
    }
  }

  /** Whether the last row of the list is visible. */
  get isAtEnd(): boolean {
    this.settleLayout();
    return this.grid.contentLength + this.pane.offset <= this.grid.viewLength + 1;
  }

  private glideTo(place: number, atStart: boolean): void {
    const { pane, grid } = this;
    if (this.has(place)) pane.glideTo(grid.offsetOf(place, pane.offset, atStart));
  }

  /**
   * Returns whether the list has a row with this number. In lists that repeat without end, the numbers continue after
   * the last row.
   */
  private has(place: number): boolean {
    return place >= 0 && (place < this.total || this.grid.lap > 0);
  }

  /** Starts to scroll the list without end, as if a finger pulled it. */
  startAutoScroll(speed: number): void {
    this.autoScrollSpeed = speed;
    this.scrollItemToViewOnClick = false;
    this.pane.isAutoScroll = true;
    this.takeHold();
    ticker.add(this.updateAutoScroll, this);
  }

  stopAutoScroll(): void {
    this.pane.isAutoScroll = false;
    this.scrollItemToViewOnClick = true;
    ticker.remove(this.updateAutoScroll, this);
  }

  updateAutoScroll(): void {
    const speed = Math.trunc(this.autoScrollSpeed) || 1;
    if (Math.min(this.autoScrollStartX, this.autoScrollStartY) < -POINTER_START) this.takeHold();
    this.autoScrollStartX -= speed;
    this.autoScrollStartY -= speed;
    this.pane.updateAutoScroll(this.autoScrollStartX, this.autoScrollStartY);
  }

  private takeHold(): void {
    this.autoScrollStartX = POINTER_START;
    this.autoScrollStartY = POINTER_START;
    this.pane.startAutoScroll(POINTER_START, POINTER_START);
  }

  scrolled(): void {
    this.change();
  }

  // ---- updating the rows

  override invalidate(): void {
    if (!this.isShowing) super.invalidate();
  }

  /** Requests an update of the rows. `itemRenderer` may call this, too. */
  private change(): void {
    this.isStale = true;
    this.invalidate();
  }

  protected override layOut(width = ENDLESS, height = ENDLESS): Size {
    super.layOut(width, height);
    const { grid } = this;
    Object.assign(grid.view, { width, height });
    this.isShowing = true;
    for (let pass = 0; pass < MAX_UPDATES && (pass === 0 || this.isStale); pass++) {
      this.isStale = false;
      this.measureRow();
      grid.fit();
      this.showRows();
      this.reachGoal();
      this.pane.fit();
    }
    this.clip();
    this.isShowing = false;
    if (this.isStale) ticker.callAtFrameEnd(this.invalidate, this);
    return {
      width: Number.isFinite(width) ? width : grid.content.width,
      height: Number.isFinite(height) ? height : grid.content.height,
    };
  }

  private measureRow(): void {
    const { row } = this.grid;
    if (this.total === 0 || row.width > 0) return;
    const sample = this.makeRow();
    this.spares.push(sample);
    // Fill the row first if its height depends on its content.
    if (sample.wraps) this.render(0, sample);
    Object.assign(row, sample.measure());
  }

  private showRows(): void {
    const { grid, pane } = this;
    const from = this.virtual ? -pane.offset : 0;
    const to = this.virtual ? from + grid.viewLength : ENDLESS;
    const renderAll = this.needsRendering;
    this.needsRendering = false;
    for (const place of this.rows.keys()) if (!grid.isSeen(place, from, to)) this.drop(place);
    for (let line = grid.firstLine(from); line < grid.endLine; line++) {
      if (grid.startOf(line) >= to) break;
      this.showLine(line, renderAll);
    }
    for (const spare of this.spares) spare.visible = false;
  }

  private drop(place: number): void {
    this.spares.push(this.rows.get(place)!);
    this.rows.delete(place);
  }

  private showLine(line: number, renderAll: boolean): void {
    const { grid, pane } = this;
    const [first, end] = grid.placesOf(line);
    let length = 0;
    for (let place = first; place < end; place++) {
      const { width, height } = this.showRow(place, renderAll);
      length = Math.max(length, grid.isVertical ? height : width);
    }
    const growth = grid.setLength(line, length);
    // The other rows move, and some of them may leave the view.
    if (growth !== 0) this.isStale = true;
    // Scroll by the difference if a row above the visible ones is longer than assumed, so that the visible rows don't
    // move.
    if (this.virtual && grid.startOf(line) < -pane.offset) pane.shift(-growth);
  }

  private showRow(place: number, renderAll: boolean): Size {
    const known = this.rows.get(place);
    const row = known ?? this.spares.pop() ?? this.makeRow();
    if (!known) {
      this.rows.set(place, row);
      row.visible = true;
    }
    if (!known || renderAll) {
      // Position the row before the renderer is called, because it may read the position, and again afterwards, because
      // it may change the size of the row.
      this.putRow(row, place);
      this.render(place % this.total, row);
    }
    return this.putRow(row, place);
  }

  private render(index: number, row: Item): void {
    if (row instanceof Button) row.selected = this.selects && index === this.picked;
    if (this.itemRenderer) guard(this.itemRenderer, this.callbackThisObj, [index, row]);
  }

  private putRow(row: Item, place: number): Size {
    const { x, y } = this.grid.spotOf(place);
    const own = row.measure();
    const { fixed } = row;
    const width = fixed.w ?? own.width;
    const height = fixed.h ?? own.height;
    row.put(fixed.x ?? x, fixed.y ?? y, width, height);
    return { width, height };
  }

  private makeRow(): Item {
    const row = make(this.item);
    row.opaque = true;
    for (const [part, handler] of this.partTaps) this.listenToPart(row, part, handler);
    this.addPart(row);
    return row;
  }

  /**
   * Scrolls to the row that `scrollTo` has requested. Repeated until nothing moves, because measuring the rows on the
   * way changes the distance.
   */
  private reachGoal(): void {
    const { goal, grid, pane } = this;
    if (!goal) return;
    // Stay at the present offset if the row has been removed since `scrollTo` was called.
    const offset = this.has(goal.index)
      ? grid.offsetOf(goal.index, pane.offset, goal.atStart)
      : pane.offset;
    if (offset === pane.offset) this.goal = undefined;
    else pane.jumpTo(offset);
  }

  /** Clips the list to its visible area. Without clipping, taps between the rows reach the parts below the list. */
  private clip(): void {
    const { grid, pane, seen, display } = this;
    const scrolls = grid.lap > 0 || grid.contentLength > grid.viewLength;
    seen.x = grid.isVertical ? 0 : -pane.offset;
    seen.y = grid.isVertical ? -pane.offset : 0;
    Object.assign(seen, grid.view);
    display.clipRect = scrolls ? seen : null;
    display.hitArea = scrolls ? seen : null;
  }

  override dispose(): void {
    this.stopAutoScroll();
    this.pane.stop();
    this.pane.removeAllListeners();
    super.dispose();
    this.itemRenderer = undefined;
    this.callbackThisObj = undefined;
  }
}
