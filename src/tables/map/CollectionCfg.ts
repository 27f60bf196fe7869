import { int, ref, text } from '../columns';
import { record } from '../record';

export class CollectionCfg extends record({
  id: int,
  name: text,
  pst: ref('ani', text),
  max: int,
  time: int,
}) {}
