import { facade, mediatorCall, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { type AlertParams, upperLayers } from '#framework/upperLayers';
import { AlertMediator } from './AlertMediator';

/** Called at start-up, before anything can go wrong that the player must hear of. */
export function registerAlert(): void {
  facade.registerInlineMediator(AlertMediator, ScreenId.ALERT);
  Object.assign(upperLayers, { showAlert, hideAlert });
}

export function showAlert(params: AlertParams): void {
  mediatorCall(ScreenId.ALERT, (alert: AlertMediator) => alert.ask(params));
}

/**
 * Closes the dialogue without an answer, because its question has become pointless: the given one, or whichever shows.
 */
export function hideAlert(question?: AlertParams): void {
  const alert = facade.getMediatorSync<AlertMediator>(ScreenId.ALERT);
  if (!question || alert?.params === question) toggle(ScreenId.ALERT, -1);
}
