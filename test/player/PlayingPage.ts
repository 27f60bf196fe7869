import { singleton } from '#framework/core/singleton';
import { TaskProxy } from '#pve/tasks/TaskProxy';
import { TirelessPlayer } from './TirelessPlayer';

/** Whoever gains nothing for so many seconds has lost the way. */
const LONGEST_WAIT = 120;

/** Lets the tireless player play the page in which this runs. */
export class PlayingPage {
  private readonly player = new TirelessPlayer();
  private next: ReturnType<typeof setTimeout> | undefined;
  /** For how long the player has played. */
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

  /** The one that leads the hero now. */
  get task(): number {
    return singleton(TaskProxy).curMainTask?.id ?? 0;
  }

  /** For how many seconds the player has gained nothing. */
  private get waited(): number {
    return this.seconds - this.lastGain;
  }

  /** Why nobody should go on like this. */
  get complaint(): string | undefined {
    if (this.waited > LONGEST_WAIT) return 'nothing gained for long';
    return this.player.complaints[0];
  }

  get standing(): string {
    return this.player.progress;
  }

  /** How the player stands, and what it has tapped last. */
  get report(): string {
    return `${this.standing}: ${this.player.diary.slice(-30).join(', ')}`;
  }

  /** No interval: that would keep its pace while a fast clock changes its own. */
  private readonly takeTurn = (): void => {
    this.next = setTimeout(this.takeTurn, 1000);
    this.seconds++;
    this.player.act();
    const { progress } = this.player;
    if (progress !== this.lastProgress) this.lastGain = this.seconds;
    this.lastProgress = progress;
  };
}
