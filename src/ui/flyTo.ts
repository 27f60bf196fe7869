import type { Tween } from '#engine/time/Tween';
import type { UIObject } from '#engine/ui/UIObject';
import { Global } from '#framework/clock/Global';

const MS_PER_PIXEL = 1.5;

/**
 * Moves an object from its place on a screen to the centre of `target`, which may be on another screen. `target` first
 * receives the event `awaited`, so that it can appear and move to its final position.
 */
export function flyTo(part: UIObject, target: UIObject, scale = 1): Tween {
  target.dispatch('awaited');
  const middle = target.display.localToGlobal(target.width / 2, target.height / 2);
  const place = part.display.parent!.globalToLocal(middle.x, middle.y);
  const x = place.x - part.width / 2;
  const y = place.y - part.height / 2;
  const duration = Math.hypot(x - part.x, y - part.y) * MS_PER_PIXEL;
  return Global.getTween(part).to({ x, y, scaleX: scale, scaleY: scale }, duration);
}
