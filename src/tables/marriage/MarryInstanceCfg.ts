import { int, items, raw, ref, text } from '../columns';
import { record } from '../record';

export class MarryInstanceCfg extends record({
  id: int,
  lv: int,
  background: text,
  map: ref('MapLine'),
  rewardShow: items,
  max: int,
  buyNumber: int,
  buyCost: int,
  mapTime: int,
  cost: int,
  revivecd: int,
  robotTime: raw,
  Reward: raw,
}) {}
