import { int, text } from '../columns';
import { record } from '../record';

export class ConversationCfg extends record({
  id: int,
  position: int,
  url: text,
  name: text,
  talk: text,
  deviationX: int,
  deviationY: int,
}) {}
