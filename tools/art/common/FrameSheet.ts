import type { Canvas } from '@napi-rs/canvas';
import type { Bounds, Cutting } from './bounds';
import { type Cell, SHEET_SCALE } from './Cell';
import { paintCanvas } from './canvas';
import { type Packed, pack } from './pack';

/** Position of a picture in its sheet, in pixels of the stage: x, y, x and y of the feet, width, height. */
export type Rectangle = [number, number, number, number, number, number];

/** Maximum texture size of older phones in pixels. */
const LARGEST = 4096;

/** All pictures of one action in a file. Each is cropped and packed, because empty areas need memory, too. */
export class FrameSheet {
  /** Whether a picture touches the edge of its canvas. */
  readonly isCutOff: boolean;
  private readonly cuts: readonly Bounds[];
  private readonly packed: Packed;

  /** `bounds` are the painted areas of the pictures on their canvases. */
  constructor(
    private readonly cell: Cell,
    bounds: readonly Bounds[],
    /** Number of pixels in the sheet for each pixel of the game's stage. */
    private readonly scale = SHEET_SCALE,
  ) {
    this.isCutOff = bounds.some(
      ({ left, top, right, bottom }) =>
        right > 0 && (left <= 0 || top <= 0 || right >= cell.width || bottom >= cell.height),
    );
    this.cuts = bounds.map(widen);
    this.packed = pack(
      this.cuts.map(({ left, top, right, bottom }) => ({
        width: right - left,
        height: bottom - top,
      })),
    );
  }

  get isTooLarge(): boolean {
    return this.packed.width > LARGEST || this.packed.height > LARGEST;
  }

  /** Draws the pictures, which must have the same order as the bounds. */
  paint(cuttings: readonly Cutting[]): Canvas {
    return paintCanvas(this.packed.width, this.packed.height, (context) => {
      for (const [index, { bounds, picture }] of cuttings.entries()) {
        const { x, y } = this.packed.places[index]!;
        const { left, top } = this.cuts[index]!;
        context.drawImage(picture, x + bounds.left - left, y + bounds.top - top);
      }
    });
  }

  rectangle(picture: number): Rectangle {
    const { left, top, right, bottom } = this.cuts[picture]!;
    const { x, y } = this.packed.places[picture]!;
    const { foot } = this.cell;
    const rectangle = [x, y, foot.x - left, foot.y - top, right - left, bottom - top];
    return rectangle.map((value) => value / this.scale) as Rectangle;
  }
}

/** Adds a transparent margin, so that a scaled picture shows nothing of its neighbour. */
function widen({ left, top, right, bottom }: Bounds): Bounds {
  // An empty picture still needs a place in the sheet.
  if (right === 0) return { left: 0, top: 0, right: 1, bottom: 1 };
  return { left: left - 1, top: top - 1, right: right + 1, bottom: bottom + 1 };
}
