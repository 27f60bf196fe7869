import { ticker } from '#engine/time/ticker';
import { resizeMgr } from '#framework/stage/ResizeMgr';

const LATE_TAP_MS = 600;

/**
 * Ignores touches for a moment. Called when a window with a countdown closes, so that a late tap at its button does not
 * reach what lies below.
 */
export function ignoreLateTap(): void {
  resizeMgr.stage.ignoresTouchesUntil = ticker.now + LATE_TAP_MS;
}
