import { Bitmap } from '#engine/display/Bitmap';

/** The icon of a drop on the map. */
export class DropSheetImage extends Bitmap {
  key = '';

  declare recycle: () => void;

  onRecycle(): void {
    this.removedFromParent();
    this.texture = null;
  }
}
