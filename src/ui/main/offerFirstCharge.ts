import { Core } from '#framework/core/Core';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { queueOverlay } from '#world/turns';

let isOffered = false;

/** The page of the first top-up opens by itself once, when the player has nothing else before him. */
export function offerFirstCharge(): void {
  if (isOffered) return;
  isOffered = true;
  queueOverlay(() => {
    if (Core.firstChargeState === 0) toggle(ScreenId.FIRST_CHARGE, 1);
  });
}
