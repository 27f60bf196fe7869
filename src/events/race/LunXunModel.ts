import type { DailyAdvanceDTO, DailyTargetDTO } from '#framework/net/messages.generated';

/** State of the daily race, in which all players compete for the highest score. */
export class LunXunModel {
  /** End time on the server's clock; 0 without a race. */
  endTime = 0;
  /** File name of the picture with the title. */
  bg = '';
  /** Places in the ranking, with the players who hold them. */
  advance: DailyAdvanceDTO[] = [];
  /** The hero's current target. When it is claimed, the server sends the next one. */
  targets: DailyTargetDTO | undefined;
  /** The hero's own place in the ranking; 0 without one. */
  myRank = 0;
  /** Text about the minimum score for a place in the ranking. */
  limitmsg = '';
  sorce = 0;
  rule = '';
  label = '';
  nextlabel = '';

  /**
   * Whether the hero has claimed all targets. Each claimed target is replaced by the next one, so only the last can be
   * marked as claimed.
   */
  get isFinished(): boolean {
    return Boolean(this.targets?.state);
  }

  updateSteak(): boolean {
    const { endTime, targets, sorce } = this;
    return endTime !== 0 && targets !== undefined && !this.isFinished && sorce >= targets.score;
  }
}
