import { int, ref, text, texts } from '../columns';
import { record } from '../record';

export class MapEfCfg extends record({
  id: int,
  type: int,
  ef: ref('ani', text),
  params: texts,
}) {}
