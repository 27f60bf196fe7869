import { bool, int, items, pairs, picture, raw, ref, text } from '../columns';
import { record } from '../record';

export class MaterialsCfg extends record({
  id: int,
  nam: text,
  type: int,
  level: int,
  start: int,
  free: int,
  cost: pairs,
  mapId: ref('MapLine'),
  drop: items,
  fontArt: text,
  bg: picture('p/materials'),
  icon: picture('p/materials'),
  artWeekend: text,
  weekendDoub: bool,
  rewardDoub: raw,
  dropGroup: raw,
  rebirth: int,
  taskId: int,
}) {}
