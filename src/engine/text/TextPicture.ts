import type { Texture } from 'pixi.js';
import { cssColor } from '../display/canvas';
import type { Rectangle } from '../geometry';
import { freeRoom, type TextField } from './TextField';
import { fontOf, LINE_HEIGHT, type TextLine, type TextPiece } from './TextLayout';
import type { TextSheet } from './TextSheet';

/** Chinese characters reach this far above the base line; so they stand in the middle of a line. */
const ASCENT = 0.98;
/** Pixels along each side that every graphics card can take. */
export const LARGEST = 4096;

/** The drawn letters of a text field: a part of a sheet. */
export class TextPicture {
  /** The place around the text that the picture covers, in units of the field. */
  readonly area: Rectangle;
  /** Place and size on the sheet, in pixels. */
  x = 0;
  y = 0;
  readonly width: number;
  readonly height: number;
  sheet!: TextSheet;
  texture!: Texture;

  private readonly edge: number;
  private readonly resolution: number;

  /** `sharpness` is the number of pixels for one unit of the field. */
  constructor(
    readonly field: TextField,
    sharpness: number,
  ) {
    const { textWidth, textHeight } = field;
    const { stroke, size } = field.getStyle();
    // Strokes and slanted letters reach out of their lines.
    const edge = Math.ceil(stroke / 2 + size * 0.15);
    const resolution = Math.min(sharpness, LARGEST / (Math.max(textWidth, textHeight) + 2 * edge));
    this.edge = edge;
    this.resolution = resolution;
    this.width = Math.round((textWidth + 2 * edge) * resolution);
    this.height = Math.round((textHeight + 2 * edge) * resolution);
    this.area = {
      x: (field.width - textWidth) * freeRoom[field.textAlign] - edge,
      y: -edge,
      width: this.width / resolution,
      height: this.height / resolution,
    };
  }

  draw(pen: CanvasRenderingContext2D): void {
    const { field, edge, resolution, x, y, width, height } = this;
    const { lines, textWidth, textAlign } = field;
    pen.save();
    pen.beginPath();
    pen.rect(x, y, width, height);
    pen.clip();
    pen.setTransform(resolution, 0, 0, resolution, x + edge * resolution, y + edge * resolution);
    let top = 0;
    for (const line of lines) {
      this.drawLine(pen, line, (textWidth - line.width) * freeRoom[textAlign], top);
      top += line.height + line.leading;
    }
    pen.restore();
  }

  /** All edges come before the letters, or one would cover the letter before it. */
  private drawLine(pen: CanvasRenderingContext2D, line: TextLine, x: number, y: number): void {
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

  /** The text as a whole, or letter by letter when they are set apart. */
  private eachPart(
    pen: CanvasRenderingContext2D,
    run: TextPiece,
    draw: (text: string, x: number) => void,
  ): void {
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
