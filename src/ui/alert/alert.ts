import { facade, mediatorCall, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { type AlertParams, upperLayers } from '#framework/upperLayers';
import { AlertMediator } from './AlertMediator';

/** Registers the dialogue. Called at the very start, so that errors can be reported. */
export function registerAlert(): void {
  facade.registerInlineMediator(AlertMediator, ScreenId.ALERT);
  Object.assign(upperLayers, { showAlert, hideAlert });
}

export function showAlert(params: AlertParams): void {
  mediatorCall(ScreenId.ALERT, (alert: AlertMediator) => alert.ask(params));
}

/**
 * Closes the open question without an answer. If a question is given, closes only this one and leaves any other open.
 */
export function hideAlert(question?: AlertParams): void {
  const alert = facade.getMediatorSync<AlertMediator>(ScreenId.ALERT);
  if (!question || alert?.params === question) toggle(ScreenId.ALERT, -1);
}
