import type { Canvas } from '@napi-rs/canvas';
import { SHEET_SCALE } from '../../../src/world/render/frames/sheetScale';
import { type Context, paintCanvas } from './canvas';
import type { Place } from './shapes';

export { SHEET_SCALE };

/** A canvas for one picture of a figure, larger than the figure. The origin is at its feet. */
export class Cell {
  readonly width: number;
  readonly height: number;
  readonly foot: Place;
  /** Number of canvas pixels for each pixel of the figure at its original size. */
  readonly scale: number;

  /**
   * `side`, `up` and `down` are the distances from the figure's feet to the edges of the canvas. `zoom` is the figure's
   * scale in the game.
   */
  constructor(
    { side, up, down }: { side: number; up: number; down: number },
    readonly zoom = 1,
  ) {
    this.scale = zoom * SHEET_SCALE;
    this.foot = {
      x: Math.ceil(side * zoom) * SHEET_SCALE,
      y: Math.ceil(up * zoom) * SHEET_SCALE,
    };
    this.width = Math.ceil(this.foot.x * 2);
    this.height = Math.ceil(this.foot.y + down * this.scale);
  }

  /** Width of outlines in canvas pixels. Large figures have relatively thin ones. */
  get edge(): number {
    return 1.4 * SHEET_SCALE * this.zoom ** 0.7;
  }

  paint(draw: (context: Context) => void): Canvas {
    return paintCanvas(this.width, this.height, (context) => {
      context.translate(this.foot.x, this.foot.y);
      context.scale(this.scale, this.scale);
      draw(context);
    });
  }
}
