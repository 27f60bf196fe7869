import { int, item, items, ref } from '../columns';
import { record } from '../record';

export class PalaceCfg extends record({
  id: int,
  rebirth: int,
  mapId: ref('MapLine'),
  cost: item,
  time: int,
  bossReward: items,
  reward: items,
}) {}
