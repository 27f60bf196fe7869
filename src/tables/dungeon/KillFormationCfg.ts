import { bool, int, items, raw, ref } from '../columns';
import { record } from '../record';

export class KillFormationCfg extends record({
  id: int,
  level: int,
  map: ref('MapLine'),
  count: int,
  settlement: raw,
  reward: items,
  receiveTime: raw,
  diebrush: bool,
  brushcd: int,
  time: int,
}) {}
