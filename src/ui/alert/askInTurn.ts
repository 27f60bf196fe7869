import { DateUtils } from '#framework/time/DateUtils';
import { showInTurn } from '#world/turns';
import { confirm } from './confirm';

interface Invitation {
  message: string;
  /** How long it stands. */
  seconds: number;
  makesSense(): boolean;
  accept(): void;
}

/**
 * Asks what others want of the player, such as to join them. The question waits while a page is open. When its seconds
 * have passed by then, or it has lost its sense, nobody is asked. A yes that comes too late for it does nothing.
 */
export function askInTurn({ message, seconds, makesSense, accept }: Invitation): void {
  const end = DateUtils.serverTime + 1000 * seconds;
  showInTurn(() => {
    const timer = Math.ceil((end - DateUtils.serverTime) / 1000);
    const acceptInTime = () => {
      if (makesSense()) accept();
    };
    if (timer > 0 && makesSense()) confirm(message, acceptInTime, { timer });
  });
}
