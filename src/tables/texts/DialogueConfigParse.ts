import { BaseDB } from '../BaseDB';
import { groupBy } from '../grouping';

export class DialogueConfigParse extends BaseDB {
  /** Lines of each dialogue. */
  readonly dialogueData = groupBy(this.rows('Conversation'), ({ position }) => position);
}
