import { int, picture, text } from '../columns';
import { record } from '../record';

export class ConversationCfg extends record({
  id: int,
  position: int,
  url: picture('p/dialogue'),
  name: text,
  talk: text,
  deviationX: int,
  deviationY: int,
}) {}
