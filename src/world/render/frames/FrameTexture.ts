import { TextureRegion } from '#engine/display/TextureRegion';
import { Core } from '#framework/core/Core';

/**
 * Position of a frame in its sheet, in one of two forms:
 * - x, y, x and y of the anchor, width, height
 * - x, y, width, height; x and y of the frame in a larger picture with its anchor in the centre, width and height of
 *   that picture; an unused number; the scale of the frame
 */
export type FrameRectangle = readonly number[];

/** One frame of a unit or an effect. Its sheet may be released and loaded again. */
export class FrameTexture extends TextureRegion {
  /** Scale at which the frame is drawn, if it has one of its own */
  scale: number | undefined;

  /** `sheet` is the path of the picture. */
  constructor(
    readonly sheet: string,
    x: number,
    y: number,
    width: number,
    height: number,
  ) {
    super({ x, y, width, height });
  }

  static decode(rectangle: FrameRectangle, sheet: string): FrameTexture {
    const [x = 0, y = 0, ...rest] = rectangle.map((value) => value / Core.imgScale);
    if (rest.length === 4) {
      const [anchorX, anchorY, width, height] = rest as [number, number, number, number];
      return Object.assign(new FrameTexture(sheet, x, y, width, height), { anchorX, anchorY });
    }
    const [width = 0, height = 0, left = 0, top = 0, fullWidth = 0, fullHeight = 0] = rest;
    return Object.assign(new FrameTexture(sheet, x, y, width, height), {
      anchorX: fullWidth / 2 - left,
      anchorY: fullHeight / 2 - top,
      scale: rectangle[9],
    });
  }
}
