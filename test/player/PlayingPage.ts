import { singleton } from '#framework/core/singleton';
import { TaskProxy } from '#pve/tasks/TaskProxy';
import { TirelessPlayer } from './TirelessPlayer';

/** Seconds without progress after which the player counts as stuck. */
const LONGEST_WAIT = 120;

/** Runs `TirelessPlayer` in a page of the game. */
export class PlayingPage {
  private readonly player = new TirelessPlayer();
  private next: ReturnType<typeof setTimeout> | undefined;
  /** Seconds that the player has played. */
  seconds = 0;
  private lastProgress = '';
  private lastGain = 0;

  start(isCurious = true): void {
    this.player.isCurious = isCurious;
    this.lastGain = this.seconds;
    this.next ??= setTimeout(this.takeTurn, 1000);
  }

  stop(): void {
    clearTimeout(this.next);
    this.next = undefined;
  }

  /** Id of the hero's main task. */
  get task(): number {
    return singleton(TaskProxy).curMainTask?.id ?? 0;
  }

  /** Seconds since the last progress. */
  private get waited(): number {
    return this.seconds - this.lastGain;
  }

  /** Reason why the player has to stop, if there is one: an error, or no progress for too long. */
  get complaint(): string | undefined {
    if (this.waited > LONGEST_WAIT) return 'nothing gained for long';
    return this.player.complaints[0];
  }

  get standing(): string {
    return this.player.progress;
  }

  /** Progress of the player, and its last taps. */
  get report(): string {
    return `${this.standing}: ${this.player.diary.slice(-30).join(', ')}`;
  }

  /** Lets the player act once a second. An interval would keep its speed when `FastClock` changes its own. */
  private readonly takeTurn = (): void => {
    this.next = setTimeout(this.takeTurn, 1000);
    this.seconds++;
    this.player.act();
    const { progress } = this.player;
    if (progress !== this.lastProgress) this.lastGain = this.seconds;
    this.lastProgress = progress;
  };
}
