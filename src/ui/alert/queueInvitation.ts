import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { isMainScreenFree, queueOverlay } from '#world/turns';
import { Answer } from './AlertMediator';
import { InvitationStrip } from './InvitationStrip';

interface Invitation {
  message: string;
  /** How long the player may think about it. */
  seconds: number;
  /** As server time, when the question is still worth asking after that. */
  until?: number;
  /** No answer is a yes, too. */
  isWelcome?: boolean;
  makesSense(): boolean;
  accept(): void;
}

/**
 * Asks what others want of the player, such as to join them. The question waits while a page is open. When its time
 * has passed by then, or it has lost its sense, nobody is asked. A yes that comes too late for it does nothing.
 */
export function queueInvitation({
  message,
  seconds,
  until = DateUtils.serverTime + 1000 * seconds,
  isWelcome = false,
  makesSense,
  accept,
}: Invitation): void {
  const strip = singleton(InvitationStrip);
  const ask = () => {
    const timer = Math.min(seconds, Math.ceil((until - DateUtils.serverTime) / 1000));
    if (timer <= 0 || !makesSense()) return;
    const answered = (answer: Answer) => {
      const isYes = answer === Answer.YES || (isWelcome && answer === Answer.TIME_OUT);
      if (isYes && makesSense()) accept();
    };
    strip.ask({ message, seconds: timer, makesSense, answered });
  };
  queueOverlay(ask, () => isMainScreenFree() && !strip.isAsking);
}
