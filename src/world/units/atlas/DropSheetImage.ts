import { Bitmap } from '#engine/display/Bitmap';

/** The icon of an item on the ground */
export class DropSheetImage extends Bitmap {
  key = '';

  declare recycle: () => void;

  onRecycle(): void {
    this.removedFromParent();
    this.texture = null;
  }
}
