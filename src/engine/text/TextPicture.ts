import { CanvasSource, Texture as PixiTexture } from 'pixi.js';
import { createCanvas, cssColor } from '../display/canvas';
import type { Rectangle } from '../geometry';
import { fontOf, LINE_HEIGHT, type TextLine, type TextPiece, type TextStyle } from './TextLayout';

/** Chinese characters reach this far above the base line; so they stand in the middle of a line. */
const ASCENT = 0.98;
const LARGEST = 4096;

/** The canvas on which a text field draws its letters, and the texture of it. */
export class TextPicture {
  readonly texture: PixiTexture;
  /** Where the picture lies around the text. */
  readonly area: Rectangle = { x: 0, y: 0, width: 0, height: 0 };
  private readonly source = new CanvasSource({
    resource: createCanvas(1, 1),
    resolution: 1,
    autoGarbageCollect: true,
  });
  private readonly pen = this.source.resource.getContext('2d') as CanvasRenderingContext2D;

  constructor() {
    this.texture = new PixiTexture({ source: this.source });
  }

  /** `align` is the share of the free room in a line that lies left of the text. */
  draw(
    lines: readonly TextLine[],
    style: TextStyle,
    width: number,
    height: number,
    align: number,
    sharpness: number,
  ): void {
    const { source, pen, area } = this;
    // Strokes and slanted letters reach out of their lines.
    const edge = Math.ceil(style.stroke / 2 + style.size * 0.15);
    area.x = -edge;
    area.y = -edge;
    const resolution = Math.min(sharpness, LARGEST / (Math.max(width, height) + 2 * edge));
    const toPixels = (length: number) => Math.round((length + 2 * edge) * resolution);
    this.clear(toPixels(width), toPixels(height));
    pen.setTransform(resolution, 0, 0, resolution, edge * resolution, edge * resolution);
    let y = 0;
    for (const line of lines) {
      this.drawLine(line, style, (width - line.width) * align, y);
      y += line.height + line.leading;
    }
    // It goes to the graphics card as soon as PixiJS hears of its size: once, when it is ready.
    source.resolution = resolution;
    source.update();
    area.width = source.width;
    area.height = source.height;
  }

  private clear(width: number, height: number): void {
    const { pen } = this;
    const { canvas } = pen;
    if (width !== canvas.width || height !== canvas.height) {
      Object.assign(canvas, { width, height });
      return;
    }
    pen.setTransform(1, 0, 0, 1, 0, 0);
    pen.clearRect(0, 0, width, height);
  }

  /** All edges come before the letters, or one would cover the letter before it. */
  private drawLine(line: TextLine, style: TextStyle, x: number, y: number): void {
    const { pen } = this;
    const largest = line.height / LINE_HEIGHT;
    const base = y + largest * ASCENT;
    if (style.stroke > 0) {
      pen.lineWidth = style.stroke;
      pen.lineJoin = 'round';
      pen.strokeStyle = cssColor(style.strokeColor);
      for (const run of line.runs)
        this.eachPart(run, style, (text, at) => pen.strokeText(text, x + at, base));
    }
    for (const run of line.runs) {
      pen.fillStyle = cssColor(run.color);
      this.eachPart(run, style, (text, at) => pen.fillText(text, x + at, base));
      if (run.underline ?? style.underline) {
        pen.fillRect(x + run.x, base + run.size * 0.12, run.width, Math.max(1, run.size / 16));
      }
    }
  }

  /** The text as a whole, or letter by letter when they are set apart. */
  private eachPart(
    run: TextPiece,
    style: TextStyle,
    draw: (text: string, x: number) => void,
  ): void {
    const { pen } = this;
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
