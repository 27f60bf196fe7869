import { CanvasSource, Rectangle, Texture } from 'pixi.js';
import { createCanvas } from '../display/canvas';
import { LARGEST, type TextPicture } from './TextPicture';

/** Pixels between two pictures, so that a scaled text shows nothing of its neighbours. */
const GAP = 1;

/**
 * A texture with the pictures of texts that were drawn in the same frame. With a canvas and a texture for each text, a
 * large screen would take ten times as long to open.
 */
export class TextSheet {
  private readonly pictures = new Set<TextPicture>();
  private source!: CanvasSource;
  private placed = 0;
  private rowX = 0;
  private rowY = 0;
  private rowHeight = 0;

  private constructor(private readonly width: number) {}

  /** Draws pictures on as few sheets as possible. */
  static drawAll(pictures: TextPicture[]): void {
    const widest = Math.max(...pictures.map(({ width }) => width));
    const area = pictures.reduce((sum, { width, height }) => sum + width * height, 0);
    const width = Math.min(LARGEST, Math.max(widest, Math.ceil(Math.sqrt(area))));
    pictures.sort((a, b) => b.height - a.height);
    let sheet = new TextSheet(width);
    for (const picture of pictures) {
      if (sheet.place(picture)) continue;
      sheet.draw();
      sheet = new TextSheet(width);
      sheet.place(picture);
    }
    sheet.draw();
  }

  /** Finds room for a picture that is no higher than those before it. Returns false if the sheet is full. */
  private place(picture: TextPicture): boolean {
    if (this.rowX + picture.width > this.width) {
      this.rowX = 0;
      this.rowY += this.rowHeight + GAP;
      this.rowHeight = 0;
    }
    if (this.rowY + picture.height > LARGEST) return false;
    picture.x = this.rowX;
    picture.y = this.rowY;
    this.rowX += picture.width + GAP;
    this.rowHeight = Math.max(this.rowHeight, picture.height);
    this.pictures.add(picture);
    return true;
  }

  private draw(): void {
    const canvas = createCanvas(this.width, this.rowY + this.rowHeight);
    const pen = canvas.getContext('2d')!;
    const source = new CanvasSource({ resource: canvas, resolution: 1, autoGarbageCollect: true });
    for (const picture of this.pictures) {
      const { x, y, width, height } = picture;
      picture.draw(pen);
      picture.sheet = this;
      picture.texture = new Texture({ source, frame: new Rectangle(x, y, width, height) });
    }
    this.source = source;
    this.placed = this.pictures.size;
    // PixiJS unloads it, too, when nobody has seen it for a while.
    source.once('unload', this.clear, this);
  }

  /** A few texts must not keep a large sheet: when half of them have left it, the others are drawn again elsewhere. */
  release(picture: TextPicture): void {
    const { pictures } = this;
    if (!pictures.delete(picture)) return;
    if (pictures.size === 0) this.source.unload();
    else if (pictures.size === this.placed >> 1) for (const { field } of pictures) field.redraw();
  }

  private clear(): void {
    const left = [...this.pictures];
    this.pictures.clear();
    for (const { field } of left) field.dropPicture();
    // The memory of a canvas is free at once when it is small; the garbage collector may take minutes.
    Object.assign(this.source.resource, { width: 1, height: 1 });
  }
}
