import { ticker } from '#engine/time/ticker';
import { resizeMgr } from '#framework/stage/ResizeMgr';

const LATE_TAP_MS = 600;

/**
 * Ignores touches for a moment. Called when something changes under the player's finger, such as a window that closes
 * or opens by itself, so that a tap meant for it does not reach anything else.
 */
export function ignoreLateTap(): void {
  resizeMgr.stage.ignoresTouchesUntil = ticker.now + LATE_TAP_MS;
}
