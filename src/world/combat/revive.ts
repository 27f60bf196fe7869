import { Core } from '#framework/core/Core';
import { getProxySync, mediatorExec } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { DateUtils } from '#framework/time/DateUtils';
import { type AlertParams, upperLayers } from '#framework/upperLayers';

/** The question that may still be on show. */
let question: AlertParams | undefined;

export function askToRevive(): void {
  question = {
    message: '立即复活？',
    okLabel: '立即复活',
    showNo: false,
    callback: () => getProxySync(ServiceId.MAP)?.roleResurgence_C2S(),
  };
  upperLayers.showAlert(question);
}

/** A unit has been revived, or the hero stands on another map. When it is alive, there is nothing left to ask. */
export function withdrawOffer(): void {
  if (!question || isFallen()) return;
  upperLayers.hideAlert(question);
  question = undefined;
}

export const isFallen = (): boolean => !Core.unitEntity?.unit?.hp;

/**
 * Shows a screen where the player can wait, or pay to go on at once. The instance controller does what the player
 * chooses.
 */
export function showRevivePanel(
  instance: object,
  moduleId: number,
  seconds: number,
  cost: number,
): void {
  const time = DateUtils.serverTime + 1000 * seconds;
  mediatorExec(moduleId, false, 'showData', true, instance, cost, time);
}
