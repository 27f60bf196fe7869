import { int, items, pair, raw, text } from '../columns';
import { record } from '../record';

export class AncientCfg extends record({
  id: int,
  name: text,
  quality: int,
  num: int,
  time: pair,
  reward: items,
  weight: raw,
  des: text,
}) {}
