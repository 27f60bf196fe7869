import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../common/canvas';

const SCALE = 2;

/**
 * The shape of one kind of ground on a map, such as all roads or all water. It is stored at half its size, because it
 * has no fine lines.
 */
export class Area {
  private readonly shape: Canvas;
  private readonly pixels: Uint8ClampedArray;

  /** `paint` draws the shape in any opaque colour, in pixels of the map. */
  constructor(
    readonly width: number,
    readonly height: number,
    paint: (context: Context) => void,
  ) {
    this.shape = paintCanvas(width / SCALE, height / SCALE, (context) => {
      context.scale(1 / SCALE, 1 / SCALE);
      paint(context);
    });
    const { width: columns, height: rows } = this.shape;
    this.pixels = this.shape.getContext('2d').getImageData(0, 0, columns, rows).data;
  }

  has(x: number, y: number): boolean {
    if (x < 0 || y < 0 || x >= this.width || y >= this.height) return false;
    const pixel = Math.floor(y / SCALE) * this.shape.width + Math.floor(x / SCALE);
    return this.pixels[pixel * 4 + 3]! > 100;
  }

  /**
   * Returns whether the area is within a distance of a point. Vertical distances count double, because the ground is
   * seen at an angle.
   */
  isNear(x: number, y: number, distance: number): boolean {
    if (this.has(x, y)) return true;
    for (let step = 0; step < 8; step++) {
      const angle = (step * Math.PI) / 4;
      const [across, down] = [Math.cos(angle) * distance, Math.sin(angle) * distance * 0.5];
      if (this.has(x + across, y + down)) return true;
    }
    return false;
  }

  /**
   * Returns whether an object at this position would hide much of the area. Checks only twelve points of the picture.
   */
  isBehind(picture: Canvas, x: number, y: number): boolean {
    return [0.2, 0.45, 0.7, 0.9].some((up) =>
      [-0.36, 0, 0.36].some((side) => this.has(x + side * picture.width, y - up * picture.height)),
    );
  }

  /** Returns whether an object at this position would cover any point of the area. */
  isTouchedBy({ width, height }: Canvas, x: number, y: number, size = 1): boolean {
    const half = width * size * 0.42;
    for (let up = -12; up < height * size * 0.92; up += 20) {
      for (let across = -half; across <= half; across += 20) {
        if (this.has(x + across, y - up)) return true;
      }
    }
    return false;
  }

  /** Returns a picture with the shape of the area, filled with a colour or painted by a function. */
  filled(paint: string | ((context: Context) => void)): Canvas {
    return paintCanvas(this.shape.width, this.shape.height, (context) => {
      context.drawImage(this.shape, 0, 0);
      context.globalCompositeOperation = 'source-atop';
      context.scale(1 / SCALE, 1 / SCALE);
      if (typeof paint === 'function') return paint(context);
      context.fillStyle = paint;
      context.fillRect(0, 0, this.width, this.height);
    });
  }

  /**
   * Draws a picture made by `filled` at an offset. Rims and shores are copies of the area's shape that are moved a
   * little.
   */
  stamp(context: Context, filled: Canvas, x = 0, y = 0): void {
    context.drawImage(filled, x, y, this.width, this.height);
  }

  /** Draws a soft dark or bright border around the area. */
  halo(context: Context, colour: string, reach: number, opacity: number): void {
    const shape = this.filled(colour);
    const border = paintCanvas(shape.width, shape.height, (small) => {
      small.globalAlpha = opacity;
      for (let step = 0; step < 8; step++) {
        const angle = (step * Math.PI) / 4;
        const [x, y] = [Math.cos(angle) * reach, Math.sin(angle) * reach * 0.65];
        small.drawImage(shape, x / SCALE, y / SCALE);
      }
    });
    this.stamp(context, border);
  }
}
