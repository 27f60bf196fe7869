import { int, items, nums, raw, ref, text } from '../columns';
import { record } from '../record';

export class PersonalBOSSCfg extends record({
  id: int,
  lv: int,
  map: ref('MapLine'),
  blood: nums,
  reward: items,
  shield: raw,
  url: text,
  times: int,
  preview: items,
  rebirth: int,
}) {}
