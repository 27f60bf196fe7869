import { Bitmap } from '#engine/display/Bitmap';

/** Light that the picture consists of. In its own colours it would look like another unit. */
const LIGHT = 0x5f9fdf;

/** A fading picture that a flying unit leaves behind. */
export class GhostImage extends Bitmap {
  declare recycle: () => void;

  constructor() {
    super();
    this.tint = LIGHT;
    this.blendMode = 'add';
  }

  onRecycle(): void {
    this.removedFromParent();
    this.texture = null;
  }
}
