import { int, text, texts } from '../columns';
import { record } from '../record';

export class MapEfCfg extends record({
  id: int,
  type: int,
  ef: text,
  params: texts,
}) {}
