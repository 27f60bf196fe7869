import { CanvasSource, Rectangle, Texture } from 'pixi.js';
import { createCanvas } from './canvas';

export type Pen = CanvasRenderingContext2D;

/** A picture that code draws onto a sheet. */
export interface SheetPicture {
  /** Size in pixels. */
  readonly pixelWidth: number;
  readonly pixelHeight: number;
  /** Draws the picture with its upper left corner at the pen's origin. One unit of the pen is one pixel. */
  draw(pen: Pen): void;
  /** Called with the texture of the finished picture, which is valid until `sheet.release`. */
  show(texture: Texture, sheet: PictureSheet): void;
  /** Called when the picture must be drawn on another sheet, because half of the pictures have left this one. */
  redraw(): void;
  /** Called when the sheet was removed from the graphics memory because it was not visible for a while. */
  unloaded(): void;
}

/**
 * Width in pixels of the border around each picture on a sheet. A picture may extend into its border, which is faintly
 * visible when the picture is scaled.
 */
export const BORDER = 1;
/** Maximum width and height of a texture that every graphics card supports, in pixels. */
const LARGEST = 4096;
export const LARGEST_PICTURE = LARGEST - 2 * BORDER;
/**
 * Maximum width and height in pixels of pictures that share a sheet. Larger ones would leave too much of the sheet
 * empty.
 */
const LONGEST_SHARED = 512;

/**
 * A texture with the pictures that were drawn in the same frame. With a separate texture for each picture, a large
 * screen would take several times as long to open.
 */
export class PictureSheet {
  readonly canvas: HTMLCanvasElement;
  private readonly source: CanvasSource;
  private readonly frames = new Map<SheetPicture, Rectangle>();
  private readonly drawn: number;

  /** Draws pictures on as few sheets as possible. `resolution` is the number of pixels for one pixel of the stage. */
  static drawAll(pictures: readonly SheetPicture[], resolution = 1): void {
    let small: SheetPicture[] = [];
    for (const picture of pictures) {
      if (canShare(picture)) small.push(picture);
      else new PictureSheet([picture], resolution);
    }
    small.sort((a, b) => b.pixelHeight - a.pixelHeight);
    while (small.length > 0) small = small.slice(new PictureSheet(small, resolution).drawn);
  }

  /** Creates a sheet and draws pictures onto it in rows, as many as fit. */
  private constructor(pictures: readonly SheetPicture[], resolution: number) {
    const { width, height } = this.place(pictures);
    this.drawn = this.frames.size;
    this.canvas = createCanvas(width, height);
    this.source = new CanvasSource({ resource: this.canvas, resolution, autoGarbageCollect: true });
    this.source.on('unload', this.unloaded, this);
    const pen = this.canvas.getContext('2d')!;
    for (const [picture, frame] of this.frames) {
      draw(picture, pen, frame);
      const area = frame.clone().scale(1 / resolution);
      picture.show(new Texture({ source: this.source, frame: area }), this);
    }
  }

  private place(pictures: readonly SheetPicture[]): { width: number; height: number } {
    const size = { width: 0, height: 0 };
    const widest = widthFor(pictures);
    let x = 0;
    let y = 0;
    for (const picture of pictures) {
      const width = picture.pixelWidth + 2 * BORDER;
      const height = picture.pixelHeight + 2 * BORDER;
      if (x + width > widest) {
        x = 0;
        y = size.height;
      }
      if (y + height > LARGEST) break;
      const { pixelWidth, pixelHeight } = picture;
      this.frames.set(picture, new Rectangle(x + BORDER, y + BORDER, pixelWidth, pixelHeight));
      x += width;
      size.width = Math.max(size.width, x);
      size.height = Math.max(size.height, y + height);
    }
    return size;
  }

  /**
   * Removes a picture from the sheet. Once half of its pictures are gone, the others are drawn on another sheet, so
   * that a few pictures do not keep a large texture in memory.
   */
  release(picture: SheetPicture): void {
    const { frames, canvas } = this;
    if (!frames.delete(picture)) return;
    if (frames.size === this.drawn >> 1) for (const left of frames.keys()) left.redraw();
    if (frames.size > 0) return;
    this.source.unload();
    // Shrinking the canvas frees its memory at once; the garbage collector may take minutes.
    Object.assign(canvas, { width: 1, height: 1 });
  }

  private unloaded(): void {
    for (const picture of [...this.frames.keys()]) picture.unloaded();
  }
}

const canShare = ({ pixelWidth, pixelHeight }: SheetPicture): boolean =>
  Math.max(pixelWidth, pixelHeight) <= LONGEST_SHARED;

/** Returns the width at which a sheet with these pictures is about as wide as it is high. */
function widthFor(pictures: readonly SheetPicture[]): number {
  let area = 0;
  let widest = 0;
  for (const { pixelWidth, pixelHeight } of pictures) {
    area += (pixelWidth + 2 * BORDER) * (pixelHeight + 2 * BORDER);
    widest = Math.max(widest, pixelWidth + 2 * BORDER);
  }
  return Math.min(LARGEST, Math.max(widest, Math.ceil(Math.sqrt(area))));
}

function draw(picture: SheetPicture, pen: Pen, { x, y, width, height }: Rectangle): void {
  pen.save();
  pen.translate(x, y);
  pen.beginPath();
  pen.rect(-BORDER, -BORDER, width + 2 * BORDER, height + 2 * BORDER);
  pen.clip();
  picture.draw(pen);
  pen.restore();
}
