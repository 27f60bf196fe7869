import { int, text } from '../columns';
import { record } from '../record';

export class StoryCfg extends record({
  id: int,
  value: text,
  comment: text,
}) {}
