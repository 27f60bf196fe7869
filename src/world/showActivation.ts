import { Global } from '#framework/clock/Global';
import { mediatorCall, mediatorExec } from '#framework/core/Facade';
import type { ScreenArgs } from '#framework/core/ScreenClasses';
import { ScreenId } from '#framework/core/ScreenId';
import { isMainScreenFree, queueOverlay } from './overlayQueue';

/** Time after which a gain is no longer news, because the player has used other screens or fought in the meantime. */
const NEWS_MS = 60_000;

type Gain = ScreenArgs<typeof ScreenId.PETACTIVATION, 'showActivation'>;

/**
 * Presents a new skill, mount or the like on a card, which then flies to its button. Waits until the main screen is
 * free, and is skipped if that takes too long.
 */
export function showActivation(...gain: Gain): void {
  queueCard(gain, Global.now + NEWS_MS);
}

function queueCard(gain: Gain, oldAt: number): void {
  const show = () => mediatorExec(ScreenId.PETACTIVATION, false, 'showActivation', true, ...gain);
  // While the card was loading, another screen may have opened. The card would close that screen, so it waits.
  const showIfFree = () => (isMainScreenFree() ? show() : queueCard(gain, oldAt));
  queueOverlay(() => {
    if (Global.now < oldAt) mediatorCall(ScreenId.PETACTIVATION, showIfFree);
  });
}
