import { BaseDB } from '../BaseDB';
import { groupBy } from '../grouping';

export class DialogueConfigParse extends BaseDB {
  /** The lines of each dialogue. */
  readonly dialogueData = groupBy(this.rows('Conversation'), ({ position }) => position);
}
