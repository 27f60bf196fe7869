import { int, text } from '../columns';
import { record } from '../record';

export class ClientVersionCfg extends record({
  id: int,
  value: text,
  comment: text,
}) {}
