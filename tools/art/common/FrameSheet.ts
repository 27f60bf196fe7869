import type { Canvas } from '@napi-rs/canvas';
import { type Cell, SHEET_SCALE } from './Cell';
import { paintCanvas } from './canvas';

/** Where a picture lies in its sheet, in pixels of the stage: x, y, foot x, foot y, width, height. */
export type Rectangle = [number, number, number, number, number, number];

/** Sheet and stage share whole pixels only at every third one of the sheet. */
const GRID = SHEET_SCALE * 2;

/** Older phones cannot hold larger textures. */
const LARGEST = 4096;

/** Puts the pictures of one action side by side, cut to the bounds that they share. */
export class FrameSheet {
  private left = Number.POSITIVE_INFINITY;
  private top = Number.POSITIVE_INFINITY;
  private right = 0;
  private bottom = 0;
  /** The first line of the canvas with something solid on it; glows don't count. */
  solidTop = Number.POSITIVE_INFINITY;

  constructor(
    private readonly cell: Cell,
    private readonly pictures: readonly Canvas[],
    private readonly columns = Math.ceil(Math.sqrt(pictures.length)),
  ) {
    for (const picture of pictures) this.measure(picture);
    this.snap();
  }

  /** Whether a picture runs into the border of its canvas. */
  get isCutOff(): boolean {
    const { width, height } = this.cell;
    return this.left <= 0 || this.top <= 0 || this.right >= width || this.bottom >= height;
  }

  get isTooLarge(): boolean {
    return this.width * this.columns > LARGEST || this.height * this.rows > LARGEST;
  }

  paint(): Canvas {
    const { width, height, left, top } = this;
    return paintCanvas(width * this.columns, height * this.rows, (context) => {
      this.pictures.forEach((picture, index) => {
        const [x, y] = this.place(index);
        context.drawImage(picture, left, top, width, height, x, y, width, height);
      });
    });
  }

  rectangle(picture: number): Rectangle {
    const { width, height, cell } = this;
    const foot = [cell.foot.x - this.left, cell.foot.y - this.top];
    const rectangle = [...this.place(picture), ...foot, width, height];
    return rectangle.map((value) => value / SHEET_SCALE) as Rectangle;
  }

  private place(picture: number): [x: number, y: number] {
    const row = Math.floor(picture / this.columns);
    return [(picture % this.columns) * this.width, row * this.height];
  }

  private get rows(): number {
    return Math.ceil(this.pictures.length / this.columns);
  }

  private get width(): number {
    return this.right - this.left;
  }

  private get height(): number {
    return this.bottom - this.top;
  }

  private measure(picture: Canvas): void {
    const { width, height } = picture;
    const { data } = picture.getContext('2d').getImageData(0, 0, width, height);
    for (let y = 0; y < height; y++) {
      for (let x = 0; x < width; x++) {
        const alpha = data[(y * width + x) * 4 + 3]!;
        if (alpha < 4) continue;
        if (x < this.left) this.left = x;
        if (x >= this.right) this.right = x + 1;
        if (y < this.top) this.top = y;
        if (y >= this.bottom) this.bottom = y + 1;
        if (alpha > 240 && y < this.solidTop) this.solidTop = y;
      }
    }
  }

  /** Leaves a clear margin, so that a scaled picture shows nothing of its neighbour. */
  private snap(): void {
    // Pictures that are all empty still need a place in the sheet.
    if (this.right === 0) this.left = this.top = this.right = this.bottom = GRID * 2;
    this.left = Math.floor((this.left - 1) / GRID) * GRID;
    this.top = Math.floor((this.top - 1) / GRID) * GRID;
    this.right = Math.ceil((this.right + 1) / GRID) * GRID;
    this.bottom = Math.ceil((this.bottom + 1) / GRID) * GRID;
  }
}
