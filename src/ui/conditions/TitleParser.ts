import { type Condition, TaskStateParser } from '#framework/conditions/TaskStateParser';

export interface TitleCondition extends Condition {
  /** Text that tells the player how to earn the title, or the id of this text. */
  titleActivate: string | number;
}

/** Base of the conditions that only titles have. */
export abstract class TitleParser extends TaskStateParser<TitleCondition> {
  getCompleteDesc({ titleActivate }: TitleCondition): string {
    return String(titleActivate);
  }
}
