import { int, pair, ref } from '../columns';
import { record } from '../record';

export class InspireCfg extends record({
  id: int,
  type: int,
  buffId: ref('Buff'),
  num: int,
  consume: pair,
}) {}
