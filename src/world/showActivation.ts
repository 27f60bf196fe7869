import { mediatorExec } from '#framework/core/Facade';
import type { ScreenArgs } from '#framework/core/ScreenClasses';
import { ScreenId } from '#framework/core/ScreenId';
import { showInTurn } from './turns';

type Gain = ScreenArgs<typeof ScreenId.PETACTIVATION, 'showActivation'>;

/** Shows off what the hero has gained, and lets it fly to its button: as soon as the player sees the main screen. */
export function showActivation(...gain: Gain): void {
  showInTurn(() => mediatorExec(ScreenId.PETACTIVATION, false, 'showActivation', true, ...gain));
}
