import type { DisplayObject } from '#engine/display/DisplayObject';

/** Takes off a pooled object and undoes what its last user did to it. */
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
