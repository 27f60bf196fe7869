import { int, items, list, raw, ref } from '../columns';
import { record } from '../record';

export class TimebossCfg extends record({
  id: int,
  map: ref('MapLine'),
  mapTime: int,
  monster: ref('Monster'),
  bossTime: list,
  lvl: raw,
  reward: items,
  kill: items,
  camp1: items,
  camp2: items,
  camp3: items,
  cost: int,
  revivecd: int,
  joincd: raw,
  preview: items,
}) {}
