import type { DisplayObject } from '../DisplayObject';
import type { GameEvent } from '../EventDispatcher';
import { guard } from '../faults';
import type { Rectangle } from '../geometry';
import type { Touch } from '../Touch';
import { ticker } from '../ticker';
import type { Size } from './arrange';
import { Button } from './Button';
import { Lines } from './Lines';
import type { Component, ListProps } from './layout';
import { make } from './make';
import { type Scrolled, ScrollPane } from './ScrollPane';
import { UIComponent } from './UIComponent';

/** The pointer that scrolls a list by itself starts here each time it has run this far past zero. */
const POINTER_START = 1024;
const ENDLESS = Number.POSITIVE_INFINITY;
/** How often a renderer may change the list before the rest waits for the next frame. */
const MOST_PASSES = 4;

/**
 * Rows of one kind. Code says how many there are and fills each in `itemRenderer`. Dispatches "itemTap" with the
 * row's `index` and `item`.
 */
export class List<Item extends UIComponent = UIComponent> extends UIComponent implements Scrolled {
  itemRenderer: ((index: number, item: Item) => unknown) | undefined;
  /** The `this` of the renderer. */
  callbackThisObj: unknown;
  readonly pane = new ScrollPane(this);
  /** A tap on a row that is half out of sight brings it in. */
  scrollItemToViewOnClick = true;

  // ---- as the layout says
  item!: Component<Item>;
  flow: Required<ListProps>['flow'] = 'column';
  gap = 0;
  virtual = false;
  loop = false;
  selects = true;
  justify: Required<ListProps>['justify'] = 'start';

  private total = 0;
  private picked = -1;
  private readonly lines = new Lines();
  /** The size of a row that nobody has filled yet, and how many stand in a line. */
  private readonly row = { width: 0, height: 0, perLine: 1 };
  /** The part of the content that shows. */
  private readonly seen: Rectangle = { x: 0, y: 0, width: 0, height: 0 };
  /** The rows on show by place. In a loop places go on behind the last row. */
  private readonly rows = new Map<number, Item>();
  private readonly spares: Item[] = [];
  /** What the next pass has to do. */
  private isStale = false;
  private needsRendering = false;
  private isShowing = false;
  private goal: { index: number; atStart: boolean } | undefined;
  private pointer = { x: POINTER_START, y: POINTER_START, speed: 0 };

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

  /** Fills the rows on show anew. */
  refresh(): void {
    this.needsRendering = true;
    this.change();
  }

  /** The row of an index, if it is there. */
  itemAt(index: number): Item | undefined {
    this.settleLayout();
    for (const [place, row] of this.rows) if (place % this.total === index) return row;
    return undefined;
  }

  /** The rows on show, in their order. */
  override get children(): readonly Item[] {
    this.settleLayout();
    return [...this.rows].sort(([a], [b]) => a - b).map(([, row]) => row);
  }

  // ---- selection: it belongs to the index, because rows are used again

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

  clearSelection(): void {
    this.select(-1);
  }

  /** The selected row, if it is a button and on show. */
  get selectedItem(): Item | undefined {
    return this.children.find((row) => row instanceof Button && row.selected);
  }

  private tapped({ target }: GameEvent<Touch>): void {
    for (const [place, item] of this.rows) {
      if (!item.display.contains(target as DisplayObject)) continue;
      const index = place % this.total;
      if (this.selects) this.select(index);
      if (this.scrollItemToViewOnClick) this.scrollTo(index, true);
      this.dispatch('itemTap', { index, item });
      return;
    }
  }

  // ---- scrolling

  /** Brings a row into view, or to the start of the view. */
  scrollTo(index: number, animated = false, atStart = false): void {
    this.settleLayout();
    if (animated) this.pane.glideTo(this.offsetOf(index, atStart));
    else {
      this.goal = { index, atStart };
      this.change();
    }
  }

  /** Scrolls by itself, so many pixels a frame. */
  startAutoScroll(speed: number): void {
    this.pointer = { x: POINTER_START, y: POINTER_START, speed };
    this.scrollItemToViewOnClick = false;
    this.pane.startAutoScroll(POINTER_START, POINTER_START);
    this.pane.isAutoScroll = true;
    ticker.add(this.updateAutoScroll, this);
  }

  stopAutoScroll(): void {
    this.pane.isAutoScroll = false;
    this.scrollItemToViewOnClick = true;
    ticker.remove(this.updateAutoScroll, this);
  }

  updateAutoScroll(): void {
    const { pane, pointer } = this;
    if (pointer.x < -POINTER_START) {
      pointer.x = POINTER_START;
      pointer.y = POINTER_START;
      pane.startAutoScroll(POINTER_START, POINTER_START);
    }
    const speed = Math.trunc(pointer.speed) || 1;
    pointer.x -= speed;
    pointer.y -= speed;
    pane.updateAutoScroll(pointer.x, pointer.y);
  }

  get isVertical(): boolean {
    return this.flow !== 'row';
  }

  get viewLength(): number {
    return this.isVertical ? this.seen.height : this.seen.width;
  }

  get contentLength(): number {
    return Math.max(0, this.lines.end - this.gap);
  }

  get rowStep(): number {
    return (this.isVertical ? this.row.height : this.row.width) + this.gap;
  }

  get lap(): number {
    return this.loop ? this.lines.end : 0;
  }

  get content(): Size {
    const { row, contentLength, gap } = this;
    const columns = Math.min(this.total, row.perLine);
    const width = Math.max(0, columns * (row.width + gap) - gap);
    if (this.isVertical) return { width, height: contentLength };
    return { width: contentLength, height: row.height };
  }

  scrolled(): void {
    this.change();
  }

  private offsetOf(index: number, atStart: boolean): number {
    const { lines, pane, viewLength, row } = this;
    const line = Math.floor(index / row.perLine);
    const start = -lines.startOf(line);
    const end = viewLength - lines.startOf(line + 1) + this.gap;
    return atStart ? start : Math.max(start, Math.min(pane.offset, end));
  }

  // ---- showing

  override invalidate(): void {
    if (!this.isShowing) super.invalidate();
  }

  /** Asks for another pass. A renderer may do so, too. */
  private change(): void {
    this.isStale = true;
    this.invalidate();
  }

  protected override layOut(width = ENDLESS, height = ENDLESS): Size {
    super.layOut(width, height);
    this.seen.width = width;
    this.seen.height = height;
    this.isShowing = true;
    for (let pass = 0; pass < MOST_PASSES && (pass === 0 || this.isStale); pass++) {
      this.isStale = false;
      this.measureRow();
      this.showRows();
      this.reachGoal();
      this.pane.fit();
      this.clip();
    }
    this.isShowing = false;
    if (this.isStale) ticker.callAtFrameEnd(this.invalidate, this);
    const { content } = this;
    return {
      width: Number.isFinite(width) ? width : content.width,
      height: Number.isFinite(height) ? height : content.height,
    };
  }

  private measureRow(): void {
    const { lines, row, total, seen } = this;
    if (total > 0 && row.width === 0) {
      const sample = this.makeRow();
      this.spares.push(sample);
      // An empty one says nothing about rows that are as high as what is in them.
      if (sample.wraps) this.render(0, sample);
      Object.assign(row, sample.measure());
    }
    const columns = Math.floor((seen.width + this.gap) / (row.width + this.gap));
    row.perLine = this.flow === 'wrap' ? Math.max(1, Math.min(columns, total)) : 1;
    lines.resize(Math.ceil(total / row.perLine), this.rowStep);
  }

  private showRows(): void {
    const { lines, pane, viewLength } = this;
    const from = this.virtual ? -pane.offset : 0;
    const to = this.virtual ? from + viewLength : ENDLESS;
    const last = this.lap > 0 ? ENDLESS : lines.count;
    const renderAll = this.needsRendering;
    this.needsRendering = false;
    this.dropRows(from, to);
    for (let line = lines.at(from + this.gap); line < last && this.startOf(line) < to; line++) {
      this.showLine(line, renderAll);
    }
    for (const spare of this.spares) spare.visible = false;
  }

  /** Rows that have gone out of sight are used for those that come into it. */
  private dropRows(from: number, to: number): void {
    for (const [place, item] of this.rows) {
      const line = Math.floor(place / this.row.perLine);
      const exists = this.lap > 0 || place < this.total;
      if (exists && this.startOf(line) < to && this.startOf(line + 1) - this.gap > from) continue;
      this.rows.delete(place);
      this.spares.push(item);
    }
  }

  private showLine(line: number, renderAll: boolean): void {
    const { lines, pane, row, gap } = this;
    const first = line * row.perLine;
    const end = this.lap > 0 ? first + 1 : Math.min(first + row.perLine, this.total);
    let length = 0;
    for (let place = first; place < end; place++) {
      length = Math.max(length, this.showRow(place, renderAll));
    }
    const growth = lines.setStep(line % lines.count, length + gap);
    // What is seen stays where it is when a row above it turns out longer than thought.
    if (this.virtual && this.startOf(line) < -pane.offset) pane.shift(-growth);
  }

  /** Gives the length of the row. */
  private showRow(place: number, renderAll: boolean): number {
    const known = this.rows.get(place);
    const row = known ?? this.spares.pop() ?? this.makeRow();
    this.rows.set(place, row);
    row.visible = true;
    if (!known || renderAll) {
      this.putRow(row, place);
      this.render(place % this.total, row);
    }
    this.putRow(row, place);
    return this.isVertical
      ? (row.fixed.h ?? row.measure().height)
      : (row.fixed.w ?? row.measure().width);
  }

  private render(index: number, row: Item): void {
    if (row instanceof Button) row.selected = this.selects && index === this.picked;
    if (this.itemRenderer) guard(this.itemRenderer, this.callbackThisObj, [index, row]);
  }

  private putRow(row: Item, place: number): void {
    const { perLine, width } = this.row;
    const along = this.startOf(Math.floor(place / perLine));
    const across = (place % perLine) * (width + this.gap);
    const own = row.measure();
    row.put(
      this.isVertical ? across : along,
      this.isVertical ? along : across,
      row.fixed.w ?? own.width,
      row.fixed.h ?? own.height,
    );
  }

  private makeRow(): Item {
    const row = make(this.item);
    row.opaque = true;
    this.addPart(row);
    return row;
  }

  private startOf(line: number): number {
    const { lines, lap } = this;
    if (lap === 0) return lines.startOf(line);
    return Math.floor(line / lines.count) * lap + lines.startOf(line % lines.count);
  }

  /** The way to a row becomes clearer as the rows before it are seen. */
  private reachGoal(): void {
    const { goal, pane } = this;
    if (!goal) return;
    const offset = this.offsetOf(goal.index, goal.atStart);
    if (offset === pane.offset) this.goal = undefined;
    else pane.jumpTo(offset);
  }

  /** A list that holds all its rows lets taps through between them. */
  private clip(): void {
    const { pane, seen, display, isVertical } = this;
    const scrolls = this.lap > 0 || this.contentLength > this.viewLength;
    seen.x = isVertical ? 0 : -pane.offset;
    seen.y = isVertical ? -pane.offset : 0;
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
