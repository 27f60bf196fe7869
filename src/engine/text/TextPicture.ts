import type { Texture } from 'pixi.js';
import { cssColor } from '../display/canvas';
import {
  LARGEST_PICTURE,
  type Pen,
  type PictureSheet,
  type SheetPicture,
} from '../display/PictureSheet';
import type { Rectangle } from '../geometry';
import { freeRoom, type TextField } from './TextField';
import { fontOf, LINE_HEIGHT, type TextLine, type TextPiece } from './TextLayout';

/** Height of Chinese characters above the base line, relative to their size. It centres them in a line. */
const ASCENT = 0.98;

/** The drawn letters of a text field. */
export class TextPicture implements SheetPicture {
  readonly pixelWidth: number;
  readonly pixelHeight: number;
  /** Area that the picture covers, in pixels of the field. It is larger than the text, to include outlines. */
  readonly area: Rectangle;
  private readonly edge: number;
  private readonly resolution: number;
  private sheet: PictureSheet | undefined;

  /** `sharpness` is the number of pixels for one pixel of the field. */
  constructor(
    private readonly field: TextField,
    sharpness: number,
  ) {
    const { textWidth, textHeight } = field;
    const { stroke, size } = field.getStyle();
    // Outlines and slanted letters extend beyond their lines.
    const edge = Math.ceil(stroke / 2 + size * 0.15);
    const longest = Math.max(textWidth, textHeight) + 2 * edge;
    const resolution = Math.min(sharpness, LARGEST_PICTURE / longest);
    this.edge = edge;
    this.resolution = resolution;
    this.pixelWidth = Math.round((textWidth + 2 * edge) * resolution);
    this.pixelHeight = Math.round((textHeight + 2 * edge) * resolution);
    this.area = {
      x: (field.width - textWidth) * freeRoom[field.textAlign] - edge,
      y: -edge,
      width: this.pixelWidth / resolution,
      height: this.pixelHeight / resolution,
    };
  }

  draw(pen: Pen): void {
    const { field, edge, resolution } = this;
    const { lines, textWidth, textAlign } = field;
    pen.scale(resolution, resolution);
    pen.translate(edge, edge);
    let top = 0;
    for (const line of lines) {
      this.drawLine(pen, line, (textWidth - line.width) * freeRoom[textAlign], top);
      top += line.height + line.leading;
    }
  }

  show(texture: Texture, sheet: PictureSheet): void {
    this.sheet = sheet;
    this.field.showPicture(texture, this.area);
  }

  redraw(): void {
    this.field.redraw();
  }

  unloaded(): void {
    this.field.dropPicture();
  }

  release(): void {
    this.sheet?.release(this);
  }

  /** Draws a line. All outlines are drawn first, because each would cover the letter before it. */
  private drawLine(pen: Pen, line: TextLine, x: number, y: number): void {
    const style = this.field.getStyle();
    const largest = line.height / LINE_HEIGHT;
    const base = y + largest * ASCENT;
    if (style.stroke > 0) {
      pen.lineWidth = style.stroke;
      pen.lineJoin = 'round';
      pen.strokeStyle = cssColor(style.strokeColor);
      for (const run of line.runs)
        this.eachPart(pen, run, (text, at) => pen.strokeText(text, x + at, base));
    }
    for (const run of line.runs) {
      pen.fillStyle = cssColor(run.color);
      this.eachPart(pen, run, (text, at) => pen.fillText(text, x + at, base));
      if (run.underline ?? style.underline) {
        pen.fillRect(x + run.x, base + run.size * 0.12, run.width, Math.max(1, run.size / 16));
      }
    }
  }

  /** Calls `draw` with the whole text, or with each letter if there is additional space between letters. */
  private eachPart(pen: Pen, run: TextPiece, draw: (text: string, x: number) => void): void {
    const style = this.field.getStyle();
    pen.font = fontOf(style, run);
    if (style.spacing === 0) {
      draw(run.text, run.x);
      return;
    }
    let { x } = run;
    for (const letter of run.text) {
      draw(letter, x);
      x += pen.measureText(letter).width + style.spacing;
    }
  }
}
