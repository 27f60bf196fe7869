import { Bitmap } from '#engine/Bitmap';

/** The icon of a drop on the map. */
export class DropSheetImage extends Bitmap {
  key = '';

  declare recycle: () => void;

  onRecycle(): void {
    this.removedFromParent();
    this.texture = null;
  }
}
