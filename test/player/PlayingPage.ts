import { singleton } from '#framework/core/singleton';
import { TaskProxy } from '#pve/tasks/TaskProxy';
import { TirelessPlayer } from './TirelessPlayer';

/** Lets the tireless player play the page in which this runs. */
export class PlayingPage {
  private readonly player = new TirelessPlayer();
  private turns: ReturnType<typeof setInterval> | undefined;
  /** For how long the player has played. */
  seconds = 0;
  private lastProgress = '';
  private lastGain = 0;

  start(isCurious = true): void {
    this.player.isCurious = isCurious;
    this.lastGain = this.seconds;
    this.turns ??= setInterval(() => this.takeTurn(), 1000);
  }

  stop(): void {
    clearInterval(this.turns);
    this.turns = undefined;
  }

  /** The one that leads the hero now. */
  get task(): number {
    return singleton(TaskProxy).curMainTask?.id ?? 0;
  }

  /** For how many seconds the player has gained nothing. */
  get waited(): number {
    return this.seconds - this.lastGain;
  }

  /** How the player stands, and what it has tapped last. */
  get report(): string {
    return `${this.player.progress}: ${this.player.diary.slice(-30).join(', ')}`;
  }

  private takeTurn(): void {
    this.seconds++;
    this.player.act();
    const { progress } = this.player;
    if (progress !== this.lastProgress) this.lastGain = this.seconds;
    this.lastProgress = progress;
  }
}
