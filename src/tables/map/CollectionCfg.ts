import { int, text } from '../columns';
import { record } from '../record';

export class CollectionCfg extends record({
  id: int,
  name: text,
  pst: text,
  max: int,
  time: int,
}) {}
