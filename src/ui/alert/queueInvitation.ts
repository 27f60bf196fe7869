import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { isMainScreenFree, queueOverlay } from '#world/overlayQueue';
import { Answer } from './AlertMediator';
import { InvitationStrip } from './InvitationStrip';

interface Invitation {
  message: string;
  /** Seconds until the question closes by itself. */
  seconds: number;
  /** Server time until which the invitation may wait to be shown. */
  until?: number;
  /** Whether a missing answer counts as yes. */
  isWelcome?: boolean;
  makesSense(): boolean;
  accept(): void;
}

/**
 * Shows an invitation of another player. It waits while another screen is open, and is dropped if it has expired or
 * become pointless by then. A yes that comes too late is ignored.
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
