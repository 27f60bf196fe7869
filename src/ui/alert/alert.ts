import { facade, mediatorCall, toggle } from '#framework/core/Facade';
import { type AlertParams, upperLayers } from '#framework/upperLayers';
import { AlertMediator } from './AlertMediator';

const ALERT = 0;

/** Called at start-up, before anything can go wrong that the player must hear of. */
export function registerAlert(): void {
  facade.registerInlineMediator(AlertMediator, ALERT);
  Object.assign(upperLayers, { showAlert, hideAlert });
}

export function showAlert(params: AlertParams): void {
  mediatorCall(ALERT, (alert: AlertMediator) => alert.ask(params));
}

/** Closes the dialogue without an answer, because its question has become pointless. */
export function hideAlert(): void {
  toggle(ALERT, -1);
}
