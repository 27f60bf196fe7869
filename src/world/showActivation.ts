import { mediatorCall, mediatorExec } from '#framework/core/Facade';
import type { ScreenArgs } from '#framework/core/ScreenClasses';
import { ScreenId } from '#framework/core/ScreenId';
import { isMainScreenFree, queueOverlay } from './turns';

type Gain = ScreenArgs<typeof ScreenId.PETACTIVATION, 'showActivation'>;

/** Shows off what the hero has gained, and lets it fly to its button: as soon as the player sees the main screen. */
export function showActivation(...gain: Gain): void {
  const show = () => mediatorExec(ScreenId.PETACTIVATION, false, 'showActivation', true, ...gain);
  // While the screen loaded, a page may have come, which it would close.
  const showIfFree = () => (isMainScreenFree() ? show() : showActivation(...gain));
  queueOverlay(() => mediatorCall(ScreenId.PETACTIVATION, showIfFree));
}
