import type { Point } from '../geometry';
import type { Size } from './arrange';
import { Lines } from './Lines';
import type { ListProps } from './layout';

/** Properties of the list on which the positions of its rows depend. */
export type GridSettings = Required<Pick<ListProps, 'flow' | 'gap' | 'loop' | 'justify'>> & {
  readonly count: number;
};

/** Share of the free space that is in front of the first row, for each value of the list's `justify`. */
const marginShare = { start: 0, center: 0.5, end: 1 };

/**
 * Positions of the rows of a list, in lines with one or several rows. A place is the number of a row. In lists that
 * repeat without end, places continue after the last row.
 */
export class RowGrid {
  /** Size of a row before it is filled. The list assumes this size for all rows that it has not measured yet. */
  readonly row: Size = { width: 0, height: 0 };
  /** Size of the list's visible area. */
  readonly view: Size = { width: 0, height: 0 };
  private readonly lines = new Lines();
  private perLine = 1;
  private readonly spot: Point = { x: 0, y: 0 };

  constructor(private readonly list: GridSettings) {}

  get isVertical(): boolean {
    return this.list.flow !== 'row';
  }

  /** Divides the rows into lines again after the list has changed its size or number of rows. */
  fit(): void {
    const { list, row, view } = this;
    const columns = Math.floor((view.width + list.gap) / (row.width + list.gap));
    this.perLine = list.flow === 'wrap' ? Math.max(1, Math.min(columns, list.count)) : 1;
    this.lines.resize(Math.ceil(list.count / this.perLine), this.step);
  }

  // ---- lengths along the direction of scrolling

  get viewLength(): number {
    return this.isVertical ? this.view.height : this.view.width;
  }

  get contentLength(): number {
    return Math.max(0, this.lines.end - this.list.gap);
  }

  /** Distance in pixels from one line of rows to the next. */
  get step(): number {
    return (this.isVertical ? this.row.height : this.row.width) + this.list.gap;
  }

  /** Distance in pixels after which an endless list repeats. 0 for lists with an end. */
  get lap(): number {
    return this.list.loop ? this.lines.end : 0;
  }

  startOf(line: number): number {
    const { lines, lap } = this;
    if (lap === 0) return lines.startOf(line);
    return Math.floor(line / lines.count) * lap + lines.startOf(line % lines.count);
  }

  /**
   * Returns the scroll offset at which a row is visible, or with `atStart` at the start of the visible area. `place` is
   * the number of the row.
   */
  offsetOf(place: number, offset: number, atStart: boolean): number {
    const line = this.lineOf(place);
    const highest = -this.startOf(line);
    const lowest = this.viewLength - this.startOf(line + 1) + this.list.gap;
    return atStart ? highest : Math.max(highest, Math.min(offset, lowest));
  }

  // ---- lines of rows

  lineOf(place: number): number {
    return Math.floor(place / this.perLine);
  }

  /** Returns the number of the first row in a line, and of the first row after the line. */
  placesOf(line: number): readonly [first: number, end: number] {
    const first = line * this.perLine;
    return [first, this.lap > 0 ? first + 1 : Math.min(first + this.perLine, this.list.count)];
  }

  /** Returns the first visible line for an offset. */
  firstLine(from: number): number {
    return this.lines.at(from + this.list.gap);
  }

  get endLine(): number {
    return this.lap > 0 ? Number.POSITIVE_INFINITY : this.lines.count;
  }

  isSeen(place: number, from: number, to: number): boolean {
    const line = this.lineOf(place);
    const exists = this.lap > 0 || place < this.list.count;
    return exists && this.startOf(line) < to && this.startOf(line + 1) - this.list.gap > from;
  }

  /** Removes the first lines of the list. Returns their total length. */
  dropFirst(lines: number): number {
    return this.lines.dropFirst(lines);
  }

  /** Sets the measured length of a line of the list. Returns how much longer the line is than assumed. */
  setLength(line: number, length: number): number {
    return this.lines.setStep(line % this.lines.count, length + this.list.gap);
  }

  /** Returns the position of a row. The object is reused by the next call. */
  spotOf(place: number): Readonly<Point> {
    const { perLine, row, list, spot, isVertical } = this;
    const line = this.lineOf(place);
    const along = this.startOf(line) + this.marginAlong;
    const across = (place % perLine) * (row.width + list.gap) + this.marginAcross(line);
    spot.x = isVertical ? across : along;
    spot.y = isVertical ? along : across;
    return spot;
  }

  get content(): Size {
    const { contentLength, row } = this;
    if (!this.isVertical) return { width: contentLength, height: row.height };
    return { width: this.widthOf(0), height: contentLength };
  }

  /** Returns the width of a line of rows. The last line may contain fewer rows than the others. */
  private widthOf(line: number): number {
    const { gap, count } = this.list;
    const rows = Math.min(count - line * this.perLine, this.perLine);
    return Math.max(0, rows * (this.row.width + gap) - gap);
  }

  /** Free space in front of the rows, along the direction of scrolling. Always 0 for lists with wrapped lines. */
  private get marginAlong(): number {
    const { flow, justify } = this.list;
    const free = this.viewLength - this.contentLength;
    if (flow === 'wrap' || free <= 0 || !Number.isFinite(free)) return 0;
    return Math.round(free * marginShare[justify]);
  }

  private marginAcross(line: number): number {
    const { flow, justify } = this.list;
    if (flow !== 'wrap' || justify !== 'center') return 0;
    return Math.round((this.view.width - this.widthOf(line)) / 2);
  }
}
