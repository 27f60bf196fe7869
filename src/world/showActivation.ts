import { mediatorCall, mediatorExec } from '#framework/core/Facade';
import type { ScreenArgs } from '#framework/core/ScreenClasses';
import { ScreenId } from '#framework/core/ScreenId';
import { isMainScreenFree, queueOverlay } from './overlayQueue';

type Gain = ScreenArgs<typeof ScreenId.PETACTIVATION, 'showActivation'>;

/**
 * Presents a new skill, mount or the like on a card, which then flies to its button. Waits until the main screen is
 * free.
 */
export function showActivation(...gain: Gain): void {
  const show = () => mediatorExec(ScreenId.PETACTIVATION, false, 'showActivation', true, ...gain);
  // While the card was loading, another screen may have opened. The card would close that screen, so it waits.
  const showIfFree = () => (isMainScreenFree() ? show() : showActivation(...gain));
  queueOverlay(() => mediatorCall(ScreenId.PETACTIVATION, showIfFree));
}
