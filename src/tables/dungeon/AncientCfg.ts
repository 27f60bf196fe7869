import { int, items, pair, text } from '../columns';
import { record } from '../record';

export class AncientCfg extends record({
  id: int,
  name: text,
  quality: int,
  num: int,
  time: pair,
  reward: items,
  weight: int,
  des: text,
}) {}
