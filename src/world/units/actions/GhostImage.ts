import { Bitmap } from '#engine/display/Bitmap';

/** Tint of the picture. In its own colours it would look like another unit. */
const BLUE = 0x4f9dff;

/** A fading picture that a flying unit leaves behind. */
export class GhostImage extends Bitmap {
  declare recycle: () => void;

  constructor() {
    super();
    this.tint = BLUE;
  }

  onRecycle(): void {
    this.removedFromParent();
    this.texture = null;
  }
}
