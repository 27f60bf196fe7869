import { int, items, nums, raw, text } from '../columns';
import { record } from '../record';

export class FourteenLoginCfg extends record({
  id: int,
  cont: raw,
  reward: items,
  type: int,
  uri: text,
  pos: nums,
}) {}
