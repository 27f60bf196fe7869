import { DateUtils } from '#framework/time/DateUtils';
import type { AlertParams } from '#framework/upperLayers';
import { showInTurn } from '#world/turns';
import { showAlert } from './alert';

/**
 * Asks what others want of the player, such as to join them. The question waits while a page is open. When its seconds
 * have passed by then, or it has lost its sense, nobody is asked.
 */
export function askInTurn(
  question: AlertParams & { timer: number },
  makesSense: () => boolean,
): void {
  const end = DateUtils.serverTime + 1000 * question.timer;
  showInTurn(() => {
    const timer = Math.ceil((end - DateUtils.serverTime) / 1000);
    if (timer > 0 && makesSense()) showAlert({ ...question, timer });
  });
}
