import { int, items, raw, text } from '../columns';
import { record } from '../record';

export class ParagraphCfg extends record({
  id: int,
  paragraph: raw,
  reward: items,
  needscore: int,
  url1: text,
  url2: text,
}) {}
