import { Bitmap } from '#engine/Bitmap';

/** A fading picture that a flying unit leaves behind. */
export class GhostImage extends Bitmap {
  declare recycle: () => void;

  onRecycle(): void {
    this.removedFromParent();
    this.texture = null;
  }
}
