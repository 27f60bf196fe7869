import { Texture as PixiTexture } from 'pixi.js';
import { DisplayObject } from '../display/DisplayObject';
import { PictureSheet } from '../display/PictureSheet';
import { Quad } from '../display/Quad';
import type { Rectangle } from '../geometry';
import { parseMarkup, type RunStyle, type TextRun } from './markup';
import { layoutText, type TextLine, type TextPiece, type TextStyle } from './TextLayout';
import { TextPicture } from './TextPicture';

export type TextAlign = 'left' | 'center' | 'right';

/** Style of a new field. "SimHei" is missing on most phones. */
const defaultStyle: TextStyle = {
  color: 0xffffff,
  size: 30,
  font: 'SimHei, "PingFang SC", "Noto Sans CJK SC", "Microsoft YaHei", sans-serif',
  bold: false,
  italic: false,
  underline: false,
  stroke: 0,
  strokeColor: 0,
  spacing: 0,
  leading: 0,
};

/** Resolution at which texts are drawn: number of screen pixels for one pixel of the stage. */
let sharpness = 1;
const onStage = new Set<TextField>();
const outdated = new Set<TextField>();

export function setTextSharpness(value: number): void {
  if (value === sharpness) return;
  sharpness = value;
  for (const field of onStage) field.redraw();
}

/** Pictures of texts that will be drawn before the next frame is shown. */
const newPictures: TextPicture[] = [];

/** Draws the changed texts on the stage that are visible. */
export function drawTexts(): void {
  for (const field of outdated) if (field.isShown) field.startPicture();
  drawNewPictures();
}

/** Draws the texts of the given fields if they have changed, even if the fields are not on the stage. */
export function drawFields(fields: Iterable<TextField>): void {
  for (const field of fields) field.startPicture();
  drawNewPictures();
}

function drawNewPictures(): void {
  PictureSheet.drawAll(newPictures);
  newPictures.length = 0;
}

/** Share of a line's empty space that is on the left side of the text, for each alignment. */
export const freeRoom: Readonly<Record<TextAlign, number>> = { left: 0, center: 0.5, right: 1 };

/**
 * Text in one or several styles. Its size is right as soon as the text is set. The picture is expensive, so it is drawn
 * once, right before the frame in which it becomes visible.
 */
export class TextField extends DisplayObject {
  declare readonly node: Quad;

  private readonly style = { ...defaultStyle };
  private runs: readonly TextRun[] = [];
  private align: TextAlign = 'left';
  private breaksLines = false;
  private fixedWidth: number | undefined;
  private fixedHeight: number | undefined;
  private layout: TextLine[] | undefined;
  private picture: TextPicture | undefined;
  private isOutdated = true;

  constructor(text = '') {
    super(new Quad());
    this.node.roundPixels = true;
    if (text) this.runs = [{ text, style: {} }];
  }

  get text(): string {
    return this.runs.map((run) => run.text).join('');
  }
  set text(value: string) {
    this.textFlow = value === '' ? [] : [{ text: value, style: {} }];
  }

  /** The text, divided into runs. Each run has one style. */
  get textFlow(): readonly TextRun[] {
    return this.runs;
  }
  set textFlow(value: readonly TextRun[]) {
    if (isSame(value, this.runs)) return;
    this.runs = value;
    this.changed();
  }

  setHtmlText(text: string | number | null | undefined): void {
    this.textFlow = parseMarkup(String(text ?? ''));
  }

  get textColor(): number {
    return this.style.color;
  }
  set textColor(value: number) {
    this.setStyle({ color: value });
  }

  get size(): number {
    return this.style.size;
  }
  set size(value: number) {
    this.setStyle({ size: value });
  }

  get textAlign(): TextAlign {
    return this.align;
  }
  set textAlign(value: TextAlign) {
    if (value === this.align) return;
    this.align = value;
    this.changed();
  }

  getStyle(): Readonly<TextStyle> {
    return this.style;
  }

  setStyle(changes: Partial<TextStyle>): void {
    const { style } = this;
    const keys = Object.keys(changes) as (keyof TextStyle)[];
    if (keys.every((key) => style[key] === changes[key])) return;
    Object.assign(style, changes);
    this.changed();
  }

  /** Whether lines break at the field's width. */
  get wrap(): boolean {
    return this.breaksLines;
  }
  set wrap(value: boolean) {
    if (value === this.breaksLines) return;
    this.breaksLines = value;
    this.changed();
  }

  /** Width of the text, unless another one is set. */
  override get width(): number {
    return this.fixedWidth ?? this.textWidth;
  }
  override set width(value: number | undefined) {
    const width = Number.isNaN(value) ? undefined : value;
    if (width === this.fixedWidth) return;
    this.fixedWidth = width;
    this.changed();
  }

  override get height(): number {
    return this.fixedHeight ?? this.textHeight;
  }
  override set height(value: number | undefined) {
    this.fixedHeight = Number.isNaN(value) ? undefined : value;
  }

  /** Drops a fixed width, so that the field is as wide as its text. */
  setAutoSize(): void {
    this.width = undefined;
  }

  get lines(): readonly Readonly<TextLine>[] {
    this.layout ??= layoutText(
      this.runs,
      this.style,
      this.breaksLines ? this.fixedWidth : undefined,
    );
    return this.layout;
  }

  get numLines(): number {
    return this.lines.length;
  }

  /** Width of the text in whole pixels, because measured widths have small errors. */
  get textWidth(): number {
    const width = this.lines.reduce((widest, line) => Math.max(widest, line.width), 0);
    return Math.max(0, Math.ceil(width - 0.01));
  }

  get textHeight(): number {
    if (this.runs.length === 0) return 0;
    const { lines } = this;
    return lines.reduce((sum, line) => sum + line.height + line.leading, -lines.at(-1)!.leading);
  }

  /** Returns the piece of text at a point of the field, for instance a tapped link. */
  runAt(x: number, y: number): Readonly<TextPiece> | undefined {
    let bottom = 0;
    for (const line of this.lines) {
      const top = bottom;
      bottom += line.height + line.leading;
      if (y < top || y >= bottom) continue;
      const left = (this.width - line.width) * freeRoom[this.align];
      return line.runs.find((run) => x >= left + run.x && x < left + run.x + run.width);
    }
    return undefined;
  }

  /** Prepares a new picture if the text has changed. It is drawn together with those of other texts. */
  startPicture(): void {
    if (!this.isOutdated) return;
    const { picture } = this;
    this.picture = undefined;
    this.isOutdated = false;
    outdated.delete(this);
    if (this.textWidth === 0) this.node.texture = PixiTexture.EMPTY;
    else newPictures.push((this.picture = new TextPicture(this, sharpness)));
    picture?.release();
  }

  showPicture(texture: PixiTexture, { x, y, width, height }: Readonly<Rectangle>): void {
    this.node.texture = texture;
    this.node.place(x, y, width, height);
  }

  /** Releases the picture, because it needs much memory. It is drawn again when the text becomes visible. */
  dropPicture(): void {
    const { picture } = this;
    if (!picture) return;
    this.picture = undefined;
    this.node.texture = PixiTexture.EMPTY;
    this.redraw();
    picture.release();
  }

  protected override ownArea(): Readonly<Rectangle> {
    return { x: 0, y: 0, width: this.width, height: this.height };
  }

  protected override stageChanged(): void {
    if (this.stage) {
      onStage.add(this);
      if (this.isOutdated) outdated.add(this);
    } else {
      onStage.delete(this);
      this.dropPicture();
      outdated.delete(this);
    }
  }

  /** Requests a new picture of the unchanged text. */
  redraw(): void {
    this.isOutdated = true;
    if (this.stage) outdated.add(this);
  }

  private changed(): void {
    this.layout = undefined;
    this.redraw();
  }
}

/** Returns whether two texts are equal. Screens often set the same text again, which must not cause a new picture. */
function isSame(runs: readonly TextRun[], others: readonly TextRun[]): boolean {
  return (
    runs.length === others.length &&
    runs.every(({ text, style }, index) => {
      const other = others[index]!;
      const keys = Object.keys({ ...style, ...other.style }) as (keyof RunStyle)[];
      return text === other.text && keys.every((key) => style[key] === other.style[key]);
    })
  );
}
