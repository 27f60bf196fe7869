import { DateUtils } from '#framework/time/DateUtils';
import { showInTurn } from '#world/turns';
import { Answer } from './AlertMediator';
import { showAlert } from './alert';

interface Invitation {
  message: string;
  /** How long it stands. */
  seconds: number;
  /** No answer is a yes, too. */
  isWelcome?: boolean;
  makesSense(): boolean;
  accept(): void;
}

/**
 * Asks what others want of the player, such as to join them. The question waits while a page is open. When its seconds
 * have passed by then, or it has lost its sense, nobody is asked. A yes that comes too late for it does nothing.
 */
export function askInTurn({
  message,
  seconds,
  isWelcome = false,
  makesSense,
  accept,
}: Invitation): void {
  const end = DateUtils.serverTime + 1000 * seconds;
  showInTurn(() => {
    const timer = Math.ceil((end - DateUtils.serverTime) / 1000);
    const acceptInTime = () => {
      if (makesSense()) accept();
    };
    if (timer <= 0 || !makesSense()) return;
    const callback = (answer: Answer) => {
      if (answer === Answer.YES || (isWelcome && answer === Answer.TIME_OUT)) acceptInTime();
    };
    showAlert({ message, timer, callback });
  });
}
