import { type Condition, TaskStateParser } from '#framework/conditions/TaskStateParser';

export interface TitleCondition extends Condition {
  /** What the hero has to do, or the code of its text. */
  titleActivate: string | number;
}

/** A condition of which only titles know. */
export abstract class TitleParser extends TaskStateParser<TitleCondition> {
  getCompleteDesc({ titleActivate }: TitleCondition): string {
    return String(titleActivate);
  }
}
