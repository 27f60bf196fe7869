import { int, items, nums, picture, raw, ref } from '../columns';
import { record } from '../record';

export class PersonalBOSSCfg extends record({
  id: int,
  lv: int,
  map: ref('MapLine'),
  blood: nums,
  reward: items,
  shield: raw,
  url: picture('p/boss'),
  times: int,
  preview: items,
  rebirth: int,
}) {}
