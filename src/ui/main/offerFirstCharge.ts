import { Core } from '#framework/core/Core';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { queueOverlay } from '#world/overlayQueue';

let isOffered = false;

/** Opens the screen of the first top-up once a session, as soon as no other screen is open. */
export function offerFirstCharge(): void {
  if (isOffered) return;
  isOffered = true;
  queueOverlay(() => {
    if (Core.firstChargeState === 0) toggle(ScreenId.FIRST_CHARGE, 1);
  });
}
