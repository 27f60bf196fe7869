import { Core } from '#framework/core/Core';
import { getProxySync, mediatorExec } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { DateUtils } from '#framework/time/DateUtils';
import { type AlertParams, upperLayers } from '#framework/upperLayers';

/** Dialogue that offers to revive the hero. The player may have closed it already. */
let dialogue: AlertParams | undefined;

export function askToRevive(): void {
  dialogue = {
    message: '立即复活？',
    okLabel: '立即复活',
    showNo: false,
    callback: () => getProxySync(ServiceId.MAP)?.roleResurgence_C2S(),
  };
  upperLayers.showAlert(dialogue);
}

/** Closes the dialogue if the hero is alive again. */
export function closeReviveDialogue(): void {
  if (!dialogue || isHeroDead()) return;
  upperLayers.hideAlert(dialogue);
  dialogue = undefined;
}

export const isHeroDead = (): boolean => !Core.unitEntity?.unit?.hp;

/**
 * Shows a screen on which the player can wait, or pay to revive at once. The controller of the instance carries out the
 * player's choice.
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
