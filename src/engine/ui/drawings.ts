/** Pictures that are painted at run time. Equal ones are painted once. */
import type { Texture as PixiTexture } from 'pixi.js';
import { BORDER, type Pen, PictureSheet, type SheetPicture } from '../display/PictureSheet';
import { renderer } from '../display/renderer';
import { Texture } from '../display/Texture';
import { guard } from '../faults';

export interface DrawingSize {
  width: number;
  height: number;
  /** Space around the drawing for shadows and outlines. */
  margin: number;
}

const drawings = new Map<string, Drawing>();
/** Drawings that have not been painted yet, or must be painted again. */
const unpainted = new Set<Drawing>();
/** Number of a drawing's pixels for one pixel of the stage. */
let sharpness = 1;

/**
 * Adapts the sharpness to the window's size. Returns true if all drawings are outdated. The sharpness changes in steps,
 * because the bars of a phone's browser often change the window a little.
 */
export function followSharpness(): boolean {
  const before = sharpness;
  sharpness = Math.ceil(renderer.resolution * 2) / 2;
  return sharpness !== before;
}

/** Returns the texture of a drawing. A new drawing is empty until the next `paintDrawings`. */
export function drawingOf(name: string, size: DrawingSize, paint: (pen: Pen) => void): Texture {
  const key = `${name} ${sharpness}`;
  let drawing = drawings.get(key);
  if (!drawing) {
    drawing = new Drawing(size, paint);
    drawings.set(key, drawing);
    unpainted.add(drawing);
  }
  return drawing;
}

export function paintDrawings(): void {
  if (unpainted.size === 0) return;
  PictureSheet.drawAll([...unpainted], sharpness);
  unpainted.clear();
}

/** Removes unused drawings. */
export function sweepDrawings(): void {
  for (const [key, drawing] of drawings) {
    if (drawing.isUsed) continue;
    drawing.dispose();
    drawings.delete(key);
  }
}

class Drawing extends Texture implements SheetPicture {
  readonly pixelWidth: number;
  readonly pixelHeight: number;
  private sheet: PictureSheet | undefined;

  constructor(
    { width, height, margin }: DrawingSize,
    private paint: ((pen: Pen) => void) | undefined,
  ) {
    super();
    this.margin = margin;
    this.pixelWidth = Math.ceil((width + 2 * margin) * sharpness);
    this.pixelHeight = Math.ceil((height + 2 * margin) * sharpness);
  }

  draw(pen: Pen): void {
    if (this.sheet) this.copy(pen, this.sheet.canvas);
    else this.paintWithBorder(pen);
    // Drop the function, because it keeps the screen in memory that has created the drawing.
    this.paint = undefined;
  }

  show(picture: PixiTexture, sheet: PictureSheet): void {
    this.sheet?.release(this);
    this.sheet = sheet;
    this.setPicture(picture);
  }

  redraw(): void {
    unpainted.add(this);
  }

  unloaded(): void {}

  override dispose(): void {
    this.setPicture(null);
    unpainted.delete(this);
    this.sheet?.release(this);
  }

  private copy(pen: Pen, canvas: HTMLCanvasElement): void {
    const { frame, source } = this.picture!;
    const { resolution } = source;
    const x = frame.x * resolution - BORDER;
    const y = frame.y * resolution - BORDER;
    const width = this.pixelWidth + 2 * BORDER;
    const height = this.pixelHeight + 2 * BORDER;
    pen.drawImage(canvas, x, y, width, height, -BORDER, -BORDER, width, height);
  }

  /** Extends the edges into the border. Otherwise, they would be faint when the drawing is scaled. */
  private paintWithBorder(pen: Pen): void {
    const { pixelWidth: width, pixelHeight: height } = this;
    pen.save();
    pen.translate(-BORDER, -BORDER);
    pen.scale((width + 2 * BORDER) / width, (height + 2 * BORDER) / height);
    this.paintInUnits(pen);
    pen.restore();
    pen.clearRect(0, 0, width, height);
    pen.beginPath();
    pen.rect(0, 0, width, height);
    pen.clip();
    this.paintInUnits(pen);
  }

  private paintInUnits(pen: Pen): void {
    pen.scale(sharpness, sharpness);
    pen.translate(this.margin, this.margin);
    // After an error, the other drawings must still appear.
    guard(this.paint!, undefined, [pen]);
  }
}
