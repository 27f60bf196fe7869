import type { Canvas } from '@napi-rs/canvas';
import type { Bounds, Cutting } from './bounds';
import { type Cell, SHEET_SCALE } from './Cell';
import { paintCanvas } from './canvas';
import { type Packed, pack } from './pack';

/** Where a picture lies in its sheet, in pixels of the stage: x, y, foot x, foot y, width, height. */
export type Rectangle = [number, number, number, number, number, number];

/** Older phones cannot hold larger textures. */
const LARGEST = 4096;

/** The pictures of one action in one file, each cut close and packed: what is empty costs memory, too. */
export class FrameSheet {
  /** Whether a picture runs into the border of its canvas. */
  readonly isCutOff: boolean;
  private readonly cuts: readonly Bounds[];
  private readonly packed: Packed;

  /** `bounds` tells for each picture what part of its canvas it fills. */
  constructor(
    private readonly cell: Cell,
    bounds: readonly Bounds[],
    /** Pixels of the sheet for one of the stage. */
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

  /** Takes the pictures in the order of the bounds that it was made from. */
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

/** Leaves a clear margin, so that a scaled picture shows nothing of its neighbour. */
function widen({ left, top, right, bottom }: Bounds): Bounds {
  // An empty picture still needs a place in the sheet.
  if (right === 0) return { left: 0, top: 0, right: 1, bottom: 1 };
  return { left: left - 1, top: top - 1, right: right + 1, bottom: bottom + 1 };
}
