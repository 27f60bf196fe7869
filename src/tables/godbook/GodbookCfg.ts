import { int, raw, text } from '../columns';
import { record } from '../record';

export class GodbookCfg extends record({
  id: int,
  name: text,
  icon: text,
  quality: int,
  item: raw,
}) {}
