import { int, ref, text } from '../columns';
import { record } from '../record';

export class MapLineCfg extends record({
  id: int,
  resPath: ref('maps', text),
  mapType: int,
  tacitOpenValue: int,
  reviveCost: int,
  reviveTime: int,
  reviveAddTime: int,
  canFly: int,
  jointAttackBan: int,
}) {}
