import { TextureRegion } from '#engine/display/TextureRegion';
import { Core } from '#framework/core/Core';

/**
 * Where a frame lies in its sheet: x, y, the anchor's x and y, width, height. Or x, y, width, height, and where that
 * stands in a larger picture with the anchor in its middle: x, y, width, height; then a number that nobody reads, and
 * the scale to show the frame at.
 */
export type FrameRectangle = readonly number[];

/** One frame of a unit or an effect. Its sheet comes and goes. */
export class FrameTexture extends TextureRegion {
  /** The scale to show the frame at, if it has one of its own. */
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
