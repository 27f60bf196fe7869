import type { DisplayObject } from '#engine/display/DisplayObject';

/** Removes a pooled object from its parent, and resets what its last user may have changed. */
export function resetDisplay(object: DisplayObject): void {
  object.removedFromParent();
  object.x = 0;
  object.y = 0;
  object.scaleX = 1;
  object.scaleY = 1;
  object.rotation = 0;
  object.alpha = 1;
  object.visible = true;
  object.mask = null;
}
