import { int, items, raw, ref, text } from '../columns';
import { record } from '../record';

export class ReplicaCfg extends record({
  id: int,
  lv: int,
  name: text,
  tabPicture: text,
  background: text,
  map: ref('MapLine'),
  reward: items,
  max: int,
  cd: int,
  item: raw,
  mapTime: int,
  cost: int,
  revivecd: int,
  robotTime: raw,
  robotPower: raw,
  skipped: raw,
  rebirth: int,
  mvpReward: items,
}) {}
