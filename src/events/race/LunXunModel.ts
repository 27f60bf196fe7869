import type { DailyAdvanceDTO, DailyTargetDTO } from '#framework/net/messages.generated';

/** The race of the day. */
export class LunXunModel {
  /** On the server's clock; 0 without a race. */
  endTime = 0;
  /** Names the title picture. */
  bg = '';
  /** Each place with who has it. */
  advance: DailyAdvanceDTO[] = [];
  /** The present one; each claim brings the next. */
  targets: DailyTargetDTO | undefined;
  /** 0 without a place. */
  myRank = 0;
  /** What a place asks for. */
  limitmsg = '';
  sorce = 0;
  rule = '';
  label = '';
  nextlabel = '';

  /** A target has a state only once all are claimed. */
  get isFinished(): boolean {
    return Boolean(this.targets?.state);
  }

  updateSteak(): boolean {
    const { endTime, targets, sorce } = this;
    return endTime !== 0 && targets !== undefined && !this.isFinished && sorce >= targets.score;
  }
}
